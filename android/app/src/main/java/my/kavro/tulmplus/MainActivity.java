package my.kavro.tulmplus;

import android.os.Bundle;
import androidx.core.view.WindowCompat;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        // Android 15 and newer draw the page under the system bars anyway; older ones have to be told.
        WindowCompat.setDecorFitsSystemWindows(getWindow(), false);
    }
}
