using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.Pvp;

/// <summary>A strip of film with everybody whom the player has put out. A stamp runs over it and counts them.</summary>
public sealed class UIPuzzleBattleRoyalKoFilm : UiPart
{
    private const int MostColumns = 4, Gap = 12, Holes = 60, HolePitch = 50;

    /// <summary>The film runs beside the count, and out of the window at its right.</summary>
    private const float Aside = 350, Width = 910;

    private const float StampPause = 0.55f, BeforeStamps = 0.3f;

    private ListView<ItemBattleRoyalKo> scroll = null!;
    private UiBox strip = null!;
    private Label txtKoCount = null!;
    private Button btnConfirm = null!, btnSkip = null!;
    private Action? endCallback;
    private bool isView;
    private int stamped;

    /// <summary>In the order in which they fell.</summary>
    public required IReadOnlyList<long> Fallen { get; init; }

    /// <summary>As long as they fit into a single row, nothing is below it.</summary>
    private int Rows => Fallen.Count > MostColumns ? 2 : 1;

    private int Frames => Math.Max(MostColumns, (Fallen.Count + Rows - 1) / Rows * Rows);

    /// <summary>How many are in view at once.</summary>
    private int InView => Math.Min(Frames, MostColumns * Rows);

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
        var width = InView / Rows * (ItemBattleRoyalKo.Side + Gap) - Gap;
        var scale = Math.Min(1, Width / (width + 2 * Gap));
        strip.Size(Holes * HolePitch, Rows * (ItemBattleRoyalKo.Side + Gap) + 60).Scale(scale);
        scroll.Columns = Rows;
        scroll.Size(width, Rows * (ItemBattleRoyalKo.Side + Gap) - Gap).At(Anchor.Left, Width / scale / 2 - width / 2, 0);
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
        this.AddImage("word_ko").Untouchable().At(Anchor.Left, 35, 190).Size(280, 164).KeepsShape = true;
        txtKoCount = this.AddLabel("0", HudStyles.Gain with { Size = 170 }).At(Anchor.Left, 55, 10).Size(240, 200);
        strip = this.AddFill(Colour.Parse("#120722")).Untouchable().At(Anchor.Left, Aside, 0).Pivot(0, 0.5f).SlidesIn(Holes * HolePitch, 0).Box;
        for (var i = 0; i < 2 * Holes; i++)
            strip.AddFill(Colour.Parse("#8A4BD8")).Untouchable().At(i % 2 == 0 ? Anchor.Top : Anchor.Bottom, (i / 2 - Holes / 2f + 0.5f) * HolePitch, i % 2 == 0 ? -7 : 7).Size(26, 16);
        scroll = strip.AddSideList(ItemBattleRoyalKo.Side, parent => parent.AddPart(new ItemBattleRoyalKo(Fallen)), (cell, at) => cell.Set(at, at < stamped), Gap);
        btnSkip = this.AddButton().Named("Skip").Fill().OnTap(StampAll);
        btnSkip.IsSpringy = false;
        btnConfirm = this.AddPrimary("UI_CONFIRM").Named("Confirm").At(Anchor.Left, 45, -240).Size(260, 88).Hidden();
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
        while (stamped < Fallen.Count)
        {
            stamped++;
            if (stamped > InView) scroll.ScrollTo(stamped - 1, 1);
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
        stamped = Fallen.Count;
        scroll.ScrollTo(stamped - 1, 1);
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
