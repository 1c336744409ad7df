package my.kavro.tulmplus;

import android.content.pm.PackageInfo;
import android.os.Bundle;
import androidx.core.view.WindowCompat;
import androidx.webkit.WebViewCompat;
import androidx.webkit.WebViewFeature;
import com.getcapacitor.BridgeActivity;
import java.util.Collections;

public class MainActivity extends BridgeActivity {

    /** Survey pages hand in their answers on a channel of this name. */
    private static final String CHANNEL =
        "if (window !== window.top) window.LMSF = { postMessage: (text) => window.parent.postMessage(text, '*') }";

    /** The bridge asks for its theme by name. */
    @Override
    public void setTheme(int theme) {
        boolean isPage = theme == R.style.AppTheme_NoActionBar;
        super.setTheme(isPage && hasOldWebView() ? R.style.AppTheme_NoActionBar_OldWebView : theme);
    }

    private boolean hasOldWebView() {
        PackageInfo webView = WebViewCompat.getCurrentWebViewPackage(this);
        return webView != null && Integer.parseInt(webView.versionName.split("\\.")[0]) < 140;
    }

    @Override
    protected void onCreate(Bundle savedInstanceState) {
        super.onCreate(savedInstanceState);
        // Without a web view, as while it is being updated, Android shows a notice in the app's place.
        if (getBridge() == null) return;
        // A page from outside makes no sound before it is touched.
        getBridge().getWebView().getSettings().setMediaPlaybackRequiresUserGesture(true);
        // Android 15 and newer draw the page under the system bars anyway; older ones have to be told.
        WindowCompat.setDecorFitsSystemWindows(getWindow(), false);
        if (WebViewFeature.isFeatureSupported(WebViewFeature.DOCUMENT_START_SCRIPT)) {
            WebViewCompat.addDocumentStartJavaScript(getBridge().getWebView(), CHANNEL, Collections.singleton("*"));
        }
    }
}
