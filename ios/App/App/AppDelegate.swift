import UIKit

@main
class AppDelegate: UIResponder, UIApplicationDelegate {
    func application(_ application: UIApplication, configurationForConnecting session: UISceneSession, options: UIScene.ConnectionOptions) -> UISceneConfiguration {
        // Info.plist describes it.
        UISceneConfiguration(name: "Default Configuration", sessionRole: session.role)
    }
}
