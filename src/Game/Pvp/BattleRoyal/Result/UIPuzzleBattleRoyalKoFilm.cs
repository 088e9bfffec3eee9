using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.Pvp;

/// <summary>Strips of film with all players whom the player has knocked out. A stamp runs over them and counts.</summary>
public sealed class UIPuzzleBattleRoyalKoFilm : UiPart
{
    /// <summary>The room for the count, to the left of the film.</summary>
    private const float Aside = 350;

    /// <summary>The distance of the frames from the count and from the window's edge.</summary>
    private const float Margin = 16;

    /// <summary>The greatest height of all strips together.</summary>
    private const float MostHeight = 620;

    /// <summary>The distance from one frame of the film strip to the next.</summary>
    private const float Pitch = ItemBattleRoyalKo.Side + 12;

    /// <summary>How high the strip is, with the edges that have holes.</summary>
    private const float StripHeight = ItemBattleRoyalKo.Side + 72;

    private const float HolePitch = 50, StampPause = 0.55f, BeforeStamps = 0.3f;

    private const int LeastFrames = 4;

    /// <summary>The frames of the film strip that show a player, without the empty ones at the end.</summary>
    private readonly List<ItemBattleRoyalKo> frames = [];
    private UiBox film = null!;
    private Label txtKoCount = null!;
    private Button btnConfirm = null!, btnSkip = null!;
    private Action? endCallback;
    private bool isView;
    private int stamped;

    /// <summary>The players whom the player has knocked out, in that order.</summary>
    public required IReadOnlyList<long> Fallen { get; init; }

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
        Expose();
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_battleroyal_kofilm_moving);
        StopRoutines();
        Start(Stamp());
    }

    protected override void Build()
    {
        this.AddBlocker(1);
        this.AddFill(Colour.Parse("#2A1266")).Untouchable().Fill();
        this.AddImage("rays").Untouchable().At(0, 200).Size(1700, 1700).Opacity(0.25f);
        this.AddImage("word_ko").Untouchable().At(Anchor.Left, 35, 190).Size(280, 164).KeepsShape = true;
        txtKoCount = this.AddLabel("0", HudStyles.Gain with { Size = 170 }).At(Anchor.Left, 55, 10).Size(240, 200);
        film = this.AddBox("Film").At(Anchor.Left, Aside, 0).Pivot(0, 0.5f);
        btnSkip = this.AddButton().Named("Skip").Fill().OnTap(StampAll);
        btnSkip.IsSpringy = false;
        btnConfirm = this.AddPrimary("UI_CONFIRM").Named("Confirm").At(Anchor.Left, 45, -240).Size(260, 88).Hidden();
        btnConfirm.OnTap(() =>
        {
            isView = true;
            btnConfirm.IsInteractable = false;
            this.GiveWay();
            endCallback?.Invoke();
        });
    }

    /// <summary>Lays the frames out on as many strips as make the faces largest. A strip with one frame less has them in its middle.</summary>
    private void Expose()
    {
        film.Object.DestroyChildren();
        frames.Clear();
        var left = Math.Max(LeastFrames, Fallen.Count);
        var width = Box.Width - Aside - 2 * Margin;
        var (scale, strips) = Enumerable.Range(1, 5).Max(strips => (MathF.Min(width / (Across(strips) * Pitch), MostHeight / (strips * StripHeight)), strips));
        scale = MathF.Min(1, scale);
        film.Size((width + 2 * Margin) / scale, strips * StripHeight).Scale(scale);
        for (var strip = 0; strip < strips; strip++)
        {
            var celluloid = film.AddFill(Colour.Parse("#120722")).Untouchable()
                .At(Anchor.TopLeft, 0, -strip * StripHeight).Size(film.Width, StripHeight - 10).SlidesIn(film.Width, 0, strip * 0.06f);
            for (var i = 0; i < 2 * film.Width / HolePitch; i++)
            {
                celluloid.AddFill(Colour.Parse("#8A4BD8")).Untouchable()
                    .At(i % 2 == 0 ? Anchor.TopLeft : Anchor.BottomLeft, (i / 2 + 0.25f) * HolePitch, i % 2 == 0 ? -7 : 7).Size(26, 16);
            }
            var count = Across(strips - strip);
            for (var i = 0; i < count; i++)
            {
                var frame = celluloid.AddPart(new ItemBattleRoyalKo())
                    .At(Anchor.Left, film.Width / 2 + (i - count / 2f) * Pitch, 0).Size(ItemBattleRoyalKo.Side, ItemBattleRoyalKo.Side);
                if (frames.Count == Fallen.Count) continue;
                frame.Set(Fallen[frames.Count]);
                frames.Add(frame);
            }
            left -= count;
            celluloid.Object.Get<UITween>()!.Enter();
        }

        int Across(int strips) => (left + strips - 1) / strips;
    }

    /// <summary>Stamps the fallen one after the other.</summary>
    private IEnumerator<Wait> Stamp()
    {
        yield return Wait.Seconds(BeforeStamps);
        while (stamped < frames.Count)
        {
            Count(stamped + 1);
            yield return Wait.Seconds(StampPause);
        }
        LeadOn();
    }

    /// <summary>A click stamps all that are left at once.</summary>
    private void StampAll()
    {
        StopRoutines();
        Count(frames.Count);
        LeadOn();
    }

    private void Count(int to)
    {
        while (stamped < to) frames[stamped++].Stamp();
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_battleroyal_kofilm_stamp);
        txtKoCount.Text = "{0}".With(stamped);
        txtKoCount.Throb(1.5f, 0.5f);
    }

    private void LeadOn()
    {
        btnSkip.Hidden();
        btnConfirm.Shown(true);
    }
}
