using System.Numerics;

namespace GameLib;

/// <summary>Shows a new level's badge, then its rewards. Celebrations run one after the other.</summary>
public sealed class LevelUpShow : SharedWindow
{
    /// <summary>In seconds.</summary>
    private const float Length = 2.7f;

    private const float TurnTime = 18;

    /// <summary>Of the badge above the middle of the screen, so that the audience has room below it.</summary>
    private const float Height = 30;

    private static readonly ParticleRecipe confetti = new() { Count = 50, Life = 2.7f, Speed = 900, Drag = 0.9f, Gravity = 420, Size = 38, EndSize = 24, Turn = 180 };

    private readonly List<Particles> sparks = [];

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
        this.AddFill(Colour.Parse("#35117E")).Untouchable().Fill();
        var rays = this.AddImage("rays").Untouchable().At(0, Height).Size(1900, 1900).Tint(Colour.Parse("#FF9AD8")).Opacity(0.45f).Object;
        rays.Vary(0, 360, TurnTime, angle => rays.Angle = angle).Loop();
        this.AddImage("glow").Untouchable().At(0, Height).Size(900, 900).Tint(Colour.Parse("#FFD66B")).Opacity(0.6f);
        this.AddImage("frame_lamps").Untouchable().Along(Edge.Top, 90);
        this.AddImage("frame_audience").Untouchable().Along(Edge.Bottom, 130);
        foreach (var (shape, colour) in (ReadOnlySpan<(string, string)>)[("star", "#FFD66B"), ("petal", "#49E6FF"), ("heart", "#FF8FD0")])
            sparks.Add(this.AddSparks(confetti with { Texture = shape, Colour = Colour.Parse(colour), EndColour = Colour.Parse(colour) with { W = 0 } }));
        badge = this.AddBox("Badge").At(0, Height).Size(900, 470);
        badge.AddLabel(LanguageDataTable.GetUILanguage("UI_LEVEL_UP"), Styles.Gold with { Size = 104, Outline = 8, OutlineColour = Colour.Parse("#7A1459") }).At(Anchor.Top, 0, 0).Size(900, 130);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            badge.AddImage("star_on").Untouchable().At(side * 215, -50).Size(130, 130).Object.Angle = side * -12;
            badge.AddImage("star_on").Untouchable().At(side * 330, -105).Size(84, 84).Object.Angle = side * -24;
        }
        badge.AddImage("glow").Untouchable().At(0, -60).Size(460, 460).Tint(Colour.Parse("#35117E"));
        level = badge.AddPart(new LevelBadge_UI()).At(0, -60).Scale(3.2f);
        fashionLevel = badge.AddPart(new FashionMark_UI()).At(0, -50).Size(240, 240);
        txtFashionLv = badge.AddLabel("", Styles.Heading with { Size = 48 }).At(Anchor.Bottom, 0, -10).Size(400, 64);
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
        foreach (var burst in sparks) burst.Play();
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
