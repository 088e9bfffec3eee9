using System.Numerics;

namespace GameLib;

/// <summary>Shows a new level's badge, then its rewards. Celebrations run one after the other.</summary>
public sealed class LevelUpShow : SharedWindow
{
    /// <summary>In seconds.</summary>
    private const float Length = 2.7f;

    private const float TurnTime = 18;

    private readonly Queue<(bool IsFashion, List<SObtain> Obtains, Action Then)> waiting = new();
    private bool isRunning;
    private UiBox badge = null!;
    private LevelBadge_UI level = null!;
    private FashionMark_UI fashionLevel = null!;
    private Label txtFashionLv = null!;

    /// <summary>What the player has won besides. It is shown with the next level's rewards.</summary>
    public List<SObtain> Won { get; } = [];

    public static void Play(bool isFashion, List<SObtain> obtains, Action then)
    {
        var (player, show) = (PlayerInfo.Instance, CommonUIInstance.instance.levelUp);
        CommonModulesInstance.instance.firebaseEventTracking.FirebaseLogEvent(
            isFashion ? FirebaseEventTracking.CustomEvent.EventLevelUpFashion : FirebaseEventTracking.Event.LevelUp,
            (FirebaseEventTracking.Parameter.Character, player.playerSN), (FirebaseEventTracking.Parameter.Level, isFashion ? player.avatar.GetFashionPoint() : player.playerLv));
        show.waiting.Enqueue((isFashion, obtains, then));
        show.Next();
    }

    public List<SObtain> TakeWon()
    {
        var won = Won.ToList();
        Won.Clear();
        return won;
    }

    public override void ForceExit()
    {
        base.ForceExit();
        Object.CancelTweens();
        isRunning = false;
        Won.Clear();
        // Callbacks of celebrations that weren't shown still run.
        while (waiting.TryDequeue(out var one)) one.Then();
    }

    protected override void Build()
    {
        this.AddBlocker();
        var screen = this.AddButton().Fill().OnTap(ShowRewards);
        screen.IsSpringy = false;
        var rays = this.AddImage("rays").Untouchable().Size(1200, 1200).Opacity(0.55f).Object;
        rays.Vary(0, 360, TurnTime, angle => rays.Angle = angle).Loop();
        badge = this.AddBox("Badge").Size(600, 420);
        badge.AddLabel(LanguageDataTable.GetUILanguage("UI_LEVEL_UP"), Styles.Gold with { Size = 64 }).At(Anchor.Top, 0, 0).Size(600, 80);
        level = badge.AddPart(new LevelBadge_UI()).At(Anchor.Center, 0, -20).Scale(2.2f);
        fashionLevel = badge.AddPart(new FashionMark_UI()).At(Anchor.Center, 0, -10).Size(190, 190);
        txtFashionLv = badge.AddLabel("", Styles.Heading with { Size = 40 }).At(Anchor.Bottom, 0, 0).Size(400, 60);
    }

    private void Next()
    {
        if (isRunning || !waiting.TryPeek(out var show)) return;
        isRunning = true;
        var player = PlayerInfo.Instance;
        level.Shown(!show.IsFashion);
        fashionLevel.Shown(show.IsFashion);
        txtFashionLv.Shown(show.IsFashion);
        if (show.IsFashion)
        {
            fashionLevel.Set(player.avatar.GetFashionPoint());
            txtFashionLv.Text = "LV {0}".With(player.playerFashionLv);
        }
        else level.Set(player.playerLv);
        Object.IsShown = true;
        badge.Object.LocalScale = new Vector3(0.2f);
        badge.Object.ScaleTo(1, 0.45f).Ease(Ease.OutBack);
        SoundManager.PlayOneShot(ESOUND_EFFECT.character_levelup);
        Object.After(Length, ShowRewards);
    }

    /// <summary>At the end of the show, or with a tap.</summary>
    private void ShowRewards()
    {
        if (!Object.IsShown || !waiting.TryPeek(out var show)) return;
        Object.CancelTweens();
        Object.IsShown = false;
        RewardShow.Show(new Receipt([.. TakeWon(), .. show.Obtains]), () =>
        {
            isRunning = false;
            if (waiting.TryDequeue(out var ended)) ended.Then();
            Next();
        });
    }
}
