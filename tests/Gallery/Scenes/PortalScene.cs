/*
 * Runs a local server for the portal and walks through its pages in the game's web view: news,
 * help, what packs hold, and one that is missing. Then it opens the settings at the account, tries
 * a coupon and goes as far as the page that confirms a deletion. PassingServer ties the server and
 * its folder to the life of one object.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The portal's pages, from a server of the scene's own, and the account's page of the settings.</summary>
public sealed class PortalScene : TestScene
{
    private static CommonUIInstance Ui => CommonUIInstance.instance;

    private static WebViewHelper Web => CommonModulesInstance.instance.webViewHelper;

    public override void Build()
    {
        // Comes first, since the pages of the web view are to be fetched from this address.
        ANetManager.REMOTE_URI = World.Current.Single<PassingServer>().Address;
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        PlayerInfo.Instance.userAccountInfo.morvekMpId = "1004";
        Step("the news", static () => Web.ShowNews());
        Step("can be read", static () => { });
        Step("help", static () => Web.Set(EWebViewURL.CsCenter));
        Step("can be read", static () => { });
        Step("what packs hold", static () => Web.Set(EWebViewURL.SupportPack));
        Step("can be read", static () => { });
        // Asks for a page that the server doesn't have, to show that the player can still get out.
        Step("a page that isn't there", static () => Web.Set(EWebViewURL.Event, "gone"));
        Step("can be left", static () => Ui.webPage.Close(), static () => !Ui.webPage.Object.IsShown);
        Step("the settings", static () =>
        {
            UserAuth.instance.SetCurAuthTarget(AuthTarget.Google);
            Ui.option.Show();
        });
        Step("and the account", static () => Ui.option.Open(1));
        Step("that has a coupon", static () =>
        {
            var coupon = Ui.option.Object.GetBelow<OptionCoupon>()!;
            // The coupon's page is shown before its text is filled in.
            coupon.Show();
            coupon.Object.GetBelow<TextField>()!.Text = "ENCORE";
        });
        Step("or none", static () => EscapeManager.instance.EscapePop());
        Step("and is to go", static () => Ui.option.Object.GetBelow<OptionAccountDelete>()!.Set(), static () => Ui.popup.IsOpen);
        Step("really", static () => Ui.popup.btnDoubleOk.Click());
        // Appears only after the popup has been confirmed in the step before.
        Step("says who types it", static () => { }, static () => Ui.option.Object.GetBelow<OptionAccountDelete>()!.Object.IsShown);
    }

    /// <summary>A real server that runs only as long as the scene, and leaves no files behind.</summary>
    private sealed class PassingServer : IDisposable
    {
        /// <summary>
        /// A new folder with a unique name for each run. Field initialisers run before the body of
        /// the constructor, so the folder and the server exist when Start is called.
        /// </summary>
        private readonly string folder = Directory.CreateTempSubdirectory("encore-portal").FullName;
        private readonly HomeServer server = new();

        public PassingServer() => server.Start(folder, World.Current.Single<BundleFolders>().Installed);

        public string Address => server.Address;

        /// <summary>
        /// Stops the server before it deletes the folder, so that the server no longer works with
        /// files that vanish.
        /// </summary>
        public void Dispose()
        {
            server.Dispose();
            Directory.Delete(folder, recursive: true);
        }
    }
}
