using System.Numerics;
using GameLib.Foundation;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>
/// Shows what the player has received. It only shows: see <see cref="RewardShow"/>.
/// </summary>
public sealed class UIMainObtain : CelebrationWindow
{
    /// <summary>The reward source for players who registered before the release.</summary>
    private const int ADVANCE_BOOKING_CODE = 713;

    private const float RayTurnTime = 24;

    private const float CellWidth = 270, CellHeight = 176, Gap = 14, AloneWidth = 330, AloneHeight = 232;

    /// <summary>How many rows are shown without scrolling. The last one is cut off, as a hint that there are more.</summary>
    private const float MostRows = 2.3f;

    private readonly List<SObtain> obtains = [];

    /// <summary>The window and the light behind it.</summary>
    private UiBox panel = null!;

    private WindowFrame mainPannel = null!;
    private ItemReward single = null!;
    private ListView<ItemReward> scroll = null!;
    private UiBox advanceBooking = null!;
    private Action seen = null!;

    /// <summary>Whether the player has read it, and it is only about to close.</summary>
    private bool isRead;

    /// <summary>How many of the rows are for a first clear, if the others come with every clear; otherwise 0.</summary>
    private int firstClears;

    public Button btnObtain { get; private set; } = null!;

    /// <summary>Queues rewards to be shown.</summary>
    /// <param name="_obtains">The rewards; without any the callback runs at once.</param>
    /// <param name="_callback">Runs when the player has seen them.</param>
    /// <param name="title">The window's title; by default it says that these are rewards.</param>
    /// <param name="always">The rewards that come with every clear, if the others are for the first one.</param>
    /// <param name="kind">The kind of celebration, which decides when they are shown.</param>
    public void Show(List<SObtain> _obtains, Action? _callback = null, string title = "", List<SObtain>? always = null, Celebration kind = Celebration.Reward)
    {
        if (_obtains.Exists(static reward => reward.giftType != 0)) Celebrations.Add(kind, _seen => Open(_obtains, title, always ?? [], _seen), _callback);
        else _callback?.Invoke();
    }

    /// <summary>Puts the window above a running lesson until it opens the next time.</summary>
    public void RefreshOverDrow(bool _is_tutorial_over_drow) => CommonUIInstance.instance.SetOverLessons(this, _is_tutorial_over_drow);

    /// <summary>Closes it as its button does.</summary>
    public void OnExit()
    {
        if (!Object.IsShown) return;
        Object.IsShown = isRead = false;
        RewardShow.Follow(Take());
        seen();
    }

    public override void SceneLeft() => OnExit();

    public override void ForceExit()
    {
        panel.Object.CancelTweens();
        if (isRead) OnExit();
        Take();
        base.ForceExit();
    }

    protected override void Build()
    {
        this.AddBlocker();
        panel = this.AddBox("Panel");
        var rays = panel.AddImage("rays").Untouchable().Size(1600, 1600).Opacity(0.6f).Object;
        rays.Spin(RayTurnTime);
        mainPannel = panel.AddWindow("UI_REWARD", 640, 410);
        var buttons = mainPannel.AddButtonRow();
        scroll = mainPannel.Content.AddPart(new ListView<ItemReward>(static parent => parent.AddPart(new ItemReward()), (cell, at) => cell.Set(obtains[at], ReasonOf(at)))
        {
            Cell = new Vector2(CellWidth, CellHeight),
            Spacing = new Vector2(Gap),
        }).Fill();
        scroll.View.AddScrollBar();
        single = mainPannel.Content.AddPart(new ItemReward()).Size(AloneWidth, AloneHeight).Hidden().Alone();
        btnObtain = buttons.AddPrimary("UI_CONFIRM").OnTap(Close);
        btnObtain.Surprise = UiInput.LongSurprise;
        Object.Add(new EnterKey(() => btnObtain));
        advanceBooking = mainPannel.AddImage("panel_notice").Untouchable().At(Anchor.Bottom, 0, -30).Size(460, 48).Box;
        advanceBooking.AddLabel("", Styles.Gold with { Size = 22 }).Fill(new Margins(24, 2, 24, 4)).Say("reward_advance_booking");
    }

    protected override void OnShow() => EscapeManager.HoldEscape(Object.Id, Close);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    /// <summary>Closes the window for a player who has read it. Does nothing while it is still opening.</summary>
    private void Close()
    {
        if (!panel.Group().IsInteractable) return;
        isRead = true;
        panel.SpringClosed(OnExit);
    }

    private void Open(List<SObtain> won, string title, List<SObtain> always, Action _seen)
    {
        seen = _seen;
        mainPannel.Title.Text = title.Length > 0 ? title : LanguageDataTable.GetUILanguage("UI_REWARD");
        obtains.AddRange(ObtainRows.Merge(won));
        firstClears = always.Count > 0 ? obtains.Count : 0;
        obtains.AddRange(ObtainRows.Merge(always));
        advanceBooking.Shown(won.Exists(static reward => reward.src == ADVANCE_BOOKING_CODE));
        RefreshOverDrow(false);
        ShowRows();
        Object.IsShown = true;
        panel.SpringOpen();
        SoundManager.PlayOneShot(ESOUND_EFFECT.reward_popup);
    }

    private string ReasonOf(int row) => firstClears == 0 ? "" : LanguageDataTable.GetUILanguage(row < firstClears ? "event_first_clear" : "event_chance");

    private List<SObtain> Take()
    {
        var rows = obtains.ToList();
        obtains.Clear();
        scroll.Count = 0;
        return rows;
    }

    private void ShowRows()
    {
        single.Shown(obtains.Count == 1);
        scroll.Shown(obtains.Count != 1);
        if (obtains.Count == 1)
        {
            mainPannel.Size(560, 224 + AloneHeight + Gap);
            single.Set(obtains[0]);
            return;
        }
        // Up to four rewards stand in one row, up to six in two.
        var columns = obtains.Count switch { <= 4 => Math.Max(1, obtains.Count), <= 6 => 3, _ => 4 };
        var rows = Math.Clamp((obtains.Count + columns - 1) / columns, 1, MostRows);
        mainPannel.Size(Math.Max(560, 98 + columns * (CellWidth + Gap)), 224 + rows * (CellHeight + Gap));
        scroll.Columns = columns;
        scroll.Count = obtains.Count;
        scroll.ScrollTo(0, 0);
    }
}
