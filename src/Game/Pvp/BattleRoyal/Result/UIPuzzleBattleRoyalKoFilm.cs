using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.Pvp;

/// <summary>A strip of film with everybody whom the player has put out. A stamp runs over it and counts them.</summary>
public sealed class UIPuzzleBattleRoyalKoFilm : UiPart
{
    private const int FewestFrames = 4, MostFrames = 8, Gap = 14, Holes = 60, HolePitch = 50;
    private const float StripHeight = 330, Width = 1230;
    private const float StampPause = 0.55f, BeforeStamps = 0.3f;

    private ListView<ItemBattleRoyalKo> scroll = null!;
    private UiBox strip = null!;
    private Label txtKoCount = null!;
    private Button btnConfirm = null!, btnSkip = null!;
    private Action? endCallback;
    private bool isView;
    private int stamped;

    public required BattleRoyalPresenter presenter { get; init; }

    private int Frames => Math.Max(FewestFrames, presenter.playerKills.Count);

    /// <summary>How many are in view at once.</summary>
    private int InView => Math.Min(Frames, MostFrames);

    /// <summary>Plays once in a battle; after that the callback runs at once.</summary>
    public void Set(Action _callback)
    {
        if (isView)
        {
            _callback();
            return;
        }
        endCallback = _callback;
        stamped = 0;
        txtKoCount.Text = "0";
        Object.IsShown = true;
        btnConfirm.Hidden();
        btnSkip.Shown(true);
        // Smaller when there are more, so that few are ever pushed out.
        var width = InView * (ItemBattleRoyalKo.Width + Gap);
        scroll.Size(width, 262);
        strip.Scale(Math.Min(1, Width / width));
        scroll.Count = Frames;
        scroll.Refresh();
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_battleroyal_kofilm_moving);
        StopRoutines();
        Start(Stamp());
    }

    protected override void Build()
    {
        this.AddBlocker(1);
        this.AddFill(Colour.Parse("#2A1266")).Untouchable().Fill();
        this.AddImage("rays").Untouchable().At(0, 200).Size(1700, 1700).Tint(Colour.Parse("#FF7AC8")).Opacity(0.25f);
        this.AddImage("word_ko").Untouchable().At(-60, 262).Size(220, 128).KeepsShape = true;
        txtKoCount = this.AddLabel("0", HudStyles.Gain with { Size = 104 }).At(130, 262).Size(180, 130);
        strip = this.AddFill(Colour.Parse("#120722")).Untouchable().At(0, 0).Size(Holes * HolePitch, StripHeight).Turn(-2).SlidesIn(Holes * HolePitch, 0).Box;
        for (var i = 0; i < 2 * Holes; i++)
            strip.AddFill(Colour.Parse("#8A4BD8")).Untouchable().At((i / 2 - Holes / 2f + 0.5f) * HolePitch, (i % 2 - 0.5f) * (StripHeight - 30)).Size(26, 16);
        scroll = strip.AddSideList(ItemBattleRoyalKo.Width, parent => parent.AddPart(new ItemBattleRoyalKo(presenter)), (cell, at) => cell.Set(at, at < stamped), Gap).At(0, 0);
        btnSkip = this.AddButton().Named("Skip").Fill().OnTap(StampAll);
        btnSkip.IsSpringy = false;
        btnConfirm = this.AddPrimary("UI_CONFIRM").Named("Confirm").At(0, -264).Hidden();
        btnConfirm.OnTap(() =>
        {
            isView = true;
            Object.IsShown = false;
            endCallback?.Invoke();
        });
    }

    /// <summary>Stamps the fallen one after the other, each with its strip behind it.</summary>
    private IEnumerator<Wait> Stamp()
    {
        yield return Wait.Seconds(BeforeStamps);
        while (stamped < presenter.playerKills.Count)
        {
            stamped++;
            if (stamped > InView) scroll.ScrollTo(stamped - InView, 0);
            scroll.Refresh();
            SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_battleroyal_kofilm_stamp);
            txtKoCount.Text = "{0}".With(stamped);
            txtKoCount.Throb(1.5f, 0.5f);
            yield return Wait.Seconds(StampPause);
        }
        LeadOn();
    }

    /// <summary>A click stamps all that are left at once.</summary>
    private void StampAll()
    {
        StopRoutines();
        stamped = presenter.playerKills.Count;
        scroll.ScrollTo(Math.Max(0, stamped - InView), 0);
        scroll.Refresh();
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_battleroyal_kofilm_stamp);
        txtKoCount.Text = "{0}".With(stamped);
        txtKoCount.Throb(1.5f, 0.5f);
        LeadOn();
    }

    private void LeadOn()
    {
        btnSkip.Hidden();
        btnConfirm.Shown(true);
    }
}
