using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>
/// Opens the game's screens in an invisible world in the background. This compiles their code, which would otherwise slow down the first opening
/// of each.
/// </summary>
public static class Rehearsal
{
    private const float Frame = 1 / 30f;

    /// <summary>How long the play runs, in the time of its own world.</summary>
    private const float PlaySeconds = 12;

    /// <summary>How long each screen of the menu runs, in the time of its own world.</summary>
    private const float ScreenSeconds = 1.5f;

    private static readonly EMAIN_UI_TYPE[] places =
    [
        EMAIN_UI_TYPE.GAME_START, EMAIN_UI_TYPE.WARDROBE, EMAIN_UI_TYPE.QUEST, EMAIN_UI_TYPE.SUPPORT_PACK, EMAIN_UI_TYPE.LICENSE_CENTER, EMAIN_UI_TYPE.ITEM_SHOP,
        EMAIN_UI_TYPE.FRIEND,
    ];

    /// <param name="folders">Where the bundles lie.</param>
    public static void Begin(BundleFolders folders) => SideWork.Begin(nameof(Rehearsal), () =>
    {
        try
        {
            Run(folders);
        }
        catch (Exception e)
        {
            Log.Warning($"The screens could not be rehearsed: {e}");
        }
    });

    /// <summary>Opens one screen after another, the play first.</summary>
    internal static void Run(BundleFolders folders)
    {
        using var world = new World();
        world.Register(new BundleFolders { Installed = folders.Installed, Downloaded = folders.Downloaded, AreSeen = false });
        GameScenes.Define(world.Scenes);
        ANetManager.Instance.transport = new NobodyAnswers();
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = nameof(Rehearsal), sex = "f" });
        _ = CommonUIInstance.instance;
        ReadTables();
        Play(world);
        OpenMenu(world);
    }

    /// <summary>
    /// Reads all tables, since each has readers of its own that have to be compiled. Otherwise the first screen that needs a table would
    /// wait for that.
    /// </summary>
    private static void ReadTables()
    {
        foreach (var table in typeof(Rehearsal).Assembly.GetTypes())
        {
            if (table.BaseType is { IsGenericType: true } kind && kind.GetGenericTypeDefinition() == typeof(DataTable<>))
                kind.GetMethod(nameof(DataTable<LevelDataTable>.ForceLoad))!.Invoke(null, null);
        }
    }

    /// <summary>Makes some moves, so that the code for bursting blocks is compiled, too.</summary>
    private static void Play(World world)
    {
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.INGAME);
        world.Scenes.Open("05.Puzzle");
        for (var time = 0f; time < PlaySeconds; time += Frame)
        {
            world.Run(Frame, Frame);
            if (PuzzleManager.instance.state.CurrentValue != EPuzzleState.Idle || !PuzzleMatchHinter.FindBotMatch(out var direction, out var place)) continue;
            PuzzleSwipeInput.instance.swipedTile = PzlBoardManager.instance.GetTile(place - direction);
            PuzzleSwipeInput.instance.OnSwiped(direction);
        }
    }

    private static void OpenMenu(World world)
    {
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        // The front page calculates with the player's clothes and missions. Without any, that code would not run, and so not be compiled.
        var player = PlayerInfo.Instance;
        player.inventory.SetClothes([AvatarDataTable.instance.tableAvatar[0].partsID], []);
        player.collection.RefreshCollectionBenefit();
        player.quest.questMissionInfos = [default];
        player.dailyQuest.Take([default]);
        player.timeQuest.Take([new STimeMission { tmsState = [default] }]);
        player.seasonPath.seasonPathInfoDic[0] = new SSeasonPathState { ms = [default] };
        world.Scenes.Open("02.Main");
        world.Run(ScreenSeconds, Frame);
        foreach (var place in places)
        {
            var scene = MenuPlaces.Of(place).Scene;
            world.Scenes.Add(scene);
            world.Run(ScreenSeconds, Frame);
            world.Scenes.Unload(scene);
        }
    }

    private sealed class NobodyAnswers : IApiTransport
    {
        public Task<ApiReply> Send(ApiCall call) => new TaskCompletionSource<ApiReply>().Task;
    }
}
