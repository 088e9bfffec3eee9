/*
 * Checks that celebrations that fall due together are shown one after another. Build prepares a
 * player just short of new levels and one garment short of an outfit, then a single Receive sets
 * everything off. From there on a step closes the window in front, or just waits, and ends when
 * the next window appears. Generous plays the server and decides from the player's present and
 * remembered levels what is granted.
 */
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Gallery.Scenes;

/// <summary>A garment that brings all at once: fashion points, new levels and a complete collection. Each has its turn.</summary>
public sealed class CelebrationsScene : TestScene
{
    private const int Top = 20300301, Trousers = 20400301, Boots = 20500301, Stage = 4;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    public override void Build()
    {
        var player = PlayerInfo.Instance;
        player.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", exp = 300, fp = 55, grade = 3 });
        // Adds up all the tutorial steps of the enum, so that no lesson comes between the
        // celebrations. A step added to the enum is included by itself.
        player.tutorial = new STutorialState(Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step));
        // The trousers are left out here, because they are the piece that arrives later and
        // completes the three.
        player.inventory.parts = [Top, Boots];
        (player.playerOldLv, player.playerOldFashionLv) = (player.playerLv, player.playerFashionLv);
        ContentInfo.Instance.inApp.isPamphletView = false;
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        ANetManager.Instance.transport = new Generous();
        ANetManager.Instance.playerSession.token = "token";
        GameScenes.Define(World.Current.Scenes);
        Step("the front page", static () => World.Current.Scenes.Open("02.Main"), static () => BattleRoyalScene.IsMenuOpen);
        // On top of the setup, 400 points make 455 fashion points and 150 make 450 experience.
        // Both have to be enough for a new level, or the later steps wait for windows that don't
        // come.
        Step("a garment is ready",
            static () => Possessions.Receive([new(EPresentType.PARTS, Trousers), new(EPresentType.FASHION_POINT, 400), new(EPresentType.EXP, 150)]),
            static () => Ui.obtainWindow.Object.IsShown);
        Step("its points", static () => Ui.obtainWindow.OnExit(), static () => Ui.fashionPoint.Object.IsShown);
        // Nothing is closed here: the level window has to follow the fashion points by itself, and
        // its reward in the next step likewise.
        Step("a new level", static () => { }, static () => Ui.levelUp.Object.IsShown);
        Step("what it brings", static () => { }, static () => Ui.obtainWindow.Object.IsShown);
        Step("a new fashion level", static () => Ui.obtainWindow.OnExit(), static () => Ui.levelUp.Object.IsShown);
        Step("what that brings", static () => Ui.levelUp.Close(), static () => Ui.obtainWindow.Object.IsShown);
        Step("a complete collection", static () => Ui.obtainWindow.OnExit(), static () => Ui.collectionPop.Object.IsShown);
        Step("and its reward", static () => Ui.collectionPop.PanelExit(), static () => Ui.obtainWindow.Object.IsShown);
        // IsOver is asked for, since a closed window alone doesn't tell whether another
        // celebration is still waiting.
        Step("the front page again", static () => Ui.obtainWindow.OnExit(), static () => Celebrations.instance.IsOver);
    }

    /// <summary>Grants every level and collection.</summary>
    internal sealed class Generous : IApiTransport
    {
        public Task<ApiReply> Send(ApiCall call)
        {
            var player = PlayerInfo.Instance;
            // A level brings a reward only while it is above the remembered one. The setup made
            // the two equal, so an inquiry before the garment arrives gets an empty list. The
            // collection reward is granted without a check.
            var answer =
                Is<LevelInquiry.Req>(call) ? WireJson.Write(new LevelInquiry.Ack { lvl = player.playerLv, obtains = player.playerLv > player.playerOldLv ? [new(EPresentType.RUBY, 3)] : [] })
                : Is<FashionLevelInquiry.Req>(call) ? WireJson.Write(new FashionLevelInquiry.Ack
                {
                    fLvl = player.playerFashionLv,
                    obtains = player.playerFashionLv > player.playerOldFashionLv ? [new(EPresentType.FABRIC_RED, 20)] : [],
                })
                : Is<CollectionReward.Req>(call) ? WireJson.Write(new CollectionReward.Ack { colIds = [Stage], obtains = [new(EPresentType.RUBY, 10)] })
                : "{}"u8.ToArray();
            return Task.FromResult(new ApiReply(new Dictionary<string, string> { [ApiHeaders.ErrCd] = "0" }, answer));
        }

        /// <summary>
        /// The slash in front makes the whole last part of the address count, so a longer name that
        /// merely ends in the same letters doesn't match.
        /// </summary>
        private static bool Is<T>(ApiCall call) where T : FReq => call.Address.EndsWith('/' + FReq.PathOf(typeof(T)));
    }
}
