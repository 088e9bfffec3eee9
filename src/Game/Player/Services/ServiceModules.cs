/*
 * Lets code reach the notification and web view helpers as properties of CommonModulesInstance,
 * each passing Module a factory that captures nothing.
 */
using GameLib.Foundation;

namespace GameLib.Player;

public static class ServiceModules
{
    extension(CommonModulesInstance root)
    {
        public NotificationCore notificationCore => root.Module(static () => new NotificationCore());

        public WebViewHelper webViewHelper => root.Module(static () => new WebViewHelper());
    }
}
