import UIKit
import WebKit
import Capacitor

class SceneDelegate: UIResponder, UIWindowSceneDelegate {
    var window: UIWindow?

    func scene(_ scene: UIScene, willConnectTo session: UISceneSession, options connectionOptions: UIScene.ConnectionOptions) {
        guard let windowScene = scene as? UIWindowScene else { return }

        window = UIWindow(windowScene: windowScene)
        window?.rootViewController = AppViewController()
        window?.makeKeyAndVisible()

        SceneDelegateProxy.shared.scene(scene, willConnectTo: session, options: connectionOptions)
    }

    func scene(_ scene: UIScene, openURLContexts URLContexts: Set<UIOpenURLContext>) {
        SceneDelegateProxy.shared.scene(scene, openURLContexts: URLContexts)
    }

    func scene(_ scene: UIScene, continue userActivity: NSUserActivity) {
        SceneDelegateProxy.shared.scene(scene, continue: userActivity)
    }
}

/// The app's page shows pages from outside in frames. WebKit takes their messages to the phone for the app's own,
/// so what does not come from the page itself is dropped here.
class AppViewController: CAPBridgeViewController {
    /// The page for outdated phones is Android's. Here it would also come when no more than a load was cancelled.
    override func instanceDescriptor() -> InstanceDescriptor {
        let descriptor = super.instanceDescriptor()
        descriptor.errorPath = nil
        return descriptor
    }

    /// A page from outside makes no sound before it is touched.
    override func webViewConfiguration(for instanceConfiguration: InstanceConfiguration) -> WKWebViewConfiguration {
        let configuration = super.webViewConfiguration(for: instanceConfiguration)
        configuration.mediaTypesRequiringUserActionForPlayback = .all
        return configuration
    }

    override func capacitorDidLoad() {
        guard let bridge = webView?.uiDelegate as? WebViewDelegationHandler else {
            fatalError("Pages from outside could use the phone")
        }
        bridge.contentController.removeScriptMessageHandler(forName: "bridge")
        bridge.contentController.add(MainFrameOnly(bridge), name: "bridge")

        // Survey pages hand in their answers on a channel of this name.
        let channel = """
            if (window !== window.top) window.LMSF = { postMessage: (text) => window.parent.postMessage(text, '*') }
            """
        bridge.contentController.addUserScript(
            WKUserScript(source: channel, injectionTime: .atDocumentStart, forMainFrameOnly: false))
    }
}

private class MainFrameOnly: NSObject, WKScriptMessageHandler {
    private let handler: WKScriptMessageHandler

    init(_ handler: WKScriptMessageHandler) {
        self.handler = handler
    }

    func userContentController(_ controller: WKUserContentController, didReceive message: WKScriptMessage) {
        if message.frameInfo.isMainFrame {
            handler.userContentController(controller, didReceive: message)
        }
    }
}
