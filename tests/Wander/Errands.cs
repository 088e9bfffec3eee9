namespace GameLib.Tests;

/// <summary>
/// The places that a player who is alone wants to visit, one after the other. A player who left each of them after a moment would never see
/// much of it.
/// </summary>
internal sealed class Errands(Random luck, Surroundings life)
{
    private const int UntilNextSeconds = 40;

    private static readonly Errand[] besideMenu =
    [
        new("the plaza", static () => CommonModulesInstance.instance.sceneType == ESCENE_TYPE.STREET, static () => CanvasMain.instance!.GoToMissionPlace(EMissionType.ObtainHeart)),
        new("the settings", static () => CommonUIInstance.instance.option.Object.IsShown, static () => CommonUIInstance.instance.option.Show()),
    ];

    private readonly Queue<Errand> left = [];
    private Errand? present;
    private double until;

    /// <summary>Whether the player is where there is still something to do.</summary>
    public bool IsThere => life.Played < until && present!.IsThere();

    /// <returns>What was done to get to the place; null if the player is there, or can't go now.</returns>
    public string? Go()
    {
        var scene = CommonModulesInstance.instance.sceneType;
        if (scene is not (ESCENE_TYPE.MAIN or ESCENE_TYPE.STREET or ESCENE_TYPE.PUZZLE_ENTRY) || !Company.IsFree) return null;
        if (life.Played >= until) (present, until) = (Choose(), life.Played + UntilNextSeconds);
        else if (present!.IsThere() || luck.Next(5) != 0) return null;
        if (scene != ESCENE_TYPE.MAIN)
        {
            if (present.IsThere()) return null;
            CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
            return "goes home";
        }
        present.Go();
        return $"goes to {present.Name}";
    }

    /// <summary>Goes elsewhere, wherever the player is on the way to.</summary>
    public string Hurry()
    {
        if (CanvasMain.instance == null || TutorialGuide.IsTeaching) return "stays";
        (present, until) = (Choose(), life.Played + UntilNextSeconds);
        present.Go();
        return $"goes to {present.Name}";
    }

    /// <summary>Whether the player may go there on an errand.</summary>
    private static bool IsOpen(MenuPlace place) => place.Gate.IsOpen && place.Type switch
    {
        EMAIN_UI_TYPE.ATTENDANCE or EMAIN_UI_TYPE.MASTER_TOKEN_EXTORT => false,
        EMAIN_UI_TYPE.MASTER_CHALLENGE => PlayerInfo.Instance.avatar.IsExistMasterToken(),
        _ => !place.IsWindow,
    };

    /// <summary>Each place comes once before any comes again.</summary>
    private Errand Choose()
    {
        if (left.Count == 0)
        {
            Errand[] all = [.. besideMenu, .. MenuPlaces.All.Where(IsOpen).Select(In)];
            luck.Shuffle(all);
            foreach (var errand in all) left.Enqueue(errand);
        }
        return left.Dequeue();
    }

    private Errand In(MenuPlace place) => new(
        place.Type.ToString(),
        () => CanvasMain.instance?.loadSceneName == place.Scene,
        () => CanvasMain.instance!.GoToPlace(place.Type, (EItemShopType)luck.Next(Enum.GetValues<EItemShopType>().Length)));

    private sealed record Errand(string Name, Func<bool> IsThere, Action Go);
}
