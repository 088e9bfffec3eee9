/*
 * Draws one card in the list of event stages and offers the stage for play when tapped. Build lays
 * out the parts with texts still empty, and ScrollCellIndex fills them for an index within the
 * chosen tab, so a card can be filled again for another stage. The card itself and its play button
 * both lead to Participate, which uses the stage filled in last. SEventTower owns the list and its
 * order, and must have sorted it before any card is filled.
 */
using System.Numerics;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>An event stage: how long it is open, how hard it is, and what it brings.</summary>
public sealed class ItemEventStage : UiPart
{
    public const float Height = 259;

    /// <summary>The width of everything beside the picture, which takes the rest of the card.</summary>
    private const float Beside = 478;

    /// <summary>
    /// MostDifficult is the number of bolts, so a higher difficulty lights three and looks the
    /// same. OnlyOnce is the provide type whose second reward gets a tick once it is obtained.
    /// </summary>
    private const int MostDifficult = 3, OnlyOnce = 1;

    /// <summary>The ranges of rotation types, each by its highest type, with the icon and the colour that cards show for it.</summary>
    private static readonly (int Last, string Sign, string Colour)[] kinds =
        [(0, "crown", "#FF8A9E"), (7, "calendar", "#7FD6FF"), (100, "star", "#FFD66B"), (int.MaxValue, "friends", "#C79BFF")];

    /// <summary>The colours of the bolts that show how hard a stage is. Stars would look like a result.</summary>
    private static readonly Vector4 hard = Colour.Parse("#FFB23A"), easy = Colour.Parse("#0A042066");

    /// <summary>
    /// An empty record until the first fill, so that it isn't null before then.
    /// </summary>
    private SEventStage stage_ = new();
    private SEventStageInfo stageInfo_;
    private StageScenery scenery = null!;
    private Image kindSign = null!, newTack = null!, clearTack = null!, firstClear = null!, obtainClear = null!;
    private readonly Image[] difficultyTacks = new Image[MostDifficult];
    private Label txtTitle = null!, txtTimer = null!, txtFirstClearCount = null!, txtChance = null!, txtObtainCount = null!, txtPrice = null!;
    private UIItemPanel firstClearReward = null!, probabilityClearReward = null!;

    public Button btnParticip { get; private set; } = null!;

    private static SEventTower Tower => ContentInfo.Instance.eventTower;

    public void ScrollCellIndex(int _idx)
    {
        // The index must be below EventStageCount, or the access to the sorted list throws.
        stage_ = Tower.GetEventStageFromIndex(_idx);
        stageInfo_ = EventStageDataTable.GetStageInfoFromIdx(stage_.evNo);
        // Takes the first range whose highest type isn't below the rotation type, so the ranges
        // must stay in rising order. Type 0 gives the crown, 5 the calendar, 8 the star and 101
        // the friends. The last range reaches to the highest int, so a match is always found.
        var (_, sign, colour) = Array.Find(kinds, kind => stageInfo_.rotationType <= kind.Last);
        kindSign.Picture = World.Single<Skin>().Picture("icon_" + sign);
        scenery.Set(stageInfo_.stageId);
        kindSign.Tint(Colour.Parse(colour));
        txtTitle.Text = EventStageDataTable.GetTitle(stageInfo_.index);
        txtTimer.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_REMAIN_TIME").With(TimeText(TimeLeft.Until(stage_.toTs)));
        // Any score above 0 counts as cleared. That shows the stamp, ticks the first reward and
        // rules out the badge for new stages.
        var isCleared = stage_.score > 0;
        clearTack.Shown(isCleared);
        // The marker of opened stages is kept on this machine only, so the score is checked too. A
        // stage with a score gets no badge even where it was never opened.
        newTack.Shown(!isCleared && SEventTower.TryNewEventStage(stage_.evNo));
        var difficulty = PuzzleDataTable.GetPuzzleDifficulty(stageInfo_.stageId);
        // Difficulty 2 colours bolts 0 and 1 as hard and bolt 2 as easy. Each fill tints all of
        // them, since the card may still have the colours of another stage.
        for (var i = 0; i < MostDifficult; i++) difficultyTacks[i].Tint(i < difficulty ? hard : easy);
        firstClearReward.Set(stageInfo_.firstClearT, -1);
        txtFirstClearCount.Text = "x{0}".With(stageInfo_.firstClearV);
        firstClear.Shown(isCleared);
        // A reward type of 0 means that there is no second reward, so its panel is hidden.
        probabilityClearReward.Shown(stageInfo_.rewardType != 0).Set(stageInfo_.rewardType, -1);
        // Odds of 30 are put into the text as a number, while odds of 100 or more use a text
        // without one.
        txtChance.Text = stageInfo_.rewardOdds < 100 ? LanguageDataTable.GetUILanguage("event_odds").With(stageInfo_.rewardOdds) : LanguageDataTable.GetUILanguage("event_chance");
        txtObtainCount.Text = "x{0}".With(stageInfo_.rewardValue);
        // Needs both conditions: with another provide type the reward stays unticked even after it
        // was obtained.
        obtainClear.Shown(stageInfo_.provideType == OnlyOnce && stage_.oneTimeObtain == 1);
        txtPrice.Text = "x{0}".With(stageInfo_.evtCost);
    }

    /// <summary>
    /// Names two units at most: 2 days, 5 hours and 40 minutes give days and hours, 5 hours and 40
    /// minutes give only the hours, and less than an hour gives minutes. The rounding comes first,
    /// so that the units are chosen from the rounded time.
    /// </summary>
    public static string TimeText(TimeSpan left)
    {
        left = TimeLeft.RoundUpToMinutes(left);
        return left.Days > 0 ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_DAYS_HOURS_TIME").With(left.Days, left.Hours)
            : left.Hours > 0 ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_HOURS_TIME").With(left.Hours)
            : LanguageDataTable.GetSystemLanguage("SYS_TEXT_MINUTES_TIME").With(left.Minutes);
    }

    protected override void Build()
    {
        this.AddButton("panel_card").Fill().OnTap(Participate).IsSpringy = false;
        scenery = this.AddPart(new StageScenery { IsPhotograph = true }).Named("Place").Fill(new Margins(14, 15, Beside, 17));
        // The picture leaves the same width free on its right, so the two meet without
        // overlapping.
        var beside = this.AddBox("Beside").Along(Edge.Right, Beside, default);
        // The chain ends with the inner icon, so kindSign is that icon and not the plate under it.
        // Only the icon changes with the stage.
        kindSign = scenery.AddImage("panel_counter").Untouchable().At(Anchor.BottomLeft, 18, 16).Size(68, 68).AddImage("icon_star").Untouchable().Size(48, 48);
        txtTitle = beside.AddLabel("", Styles.Heading, Anchor.Left).At(Anchor.TopLeft, 20, -14).Size(240, 42);
        txtTitle.MinSize = 15;
        var time = beside.AddImage("panel_counter").Untouchable().At(Anchor.TopRight, -16, -16).Size(190, 38);
        time.AddImage("icon_clock").Untouchable().At(Anchor.Left, 10, 0).Size(24, 24);
        txtTimer = time.AddLabel("", Styles.Heading with { Size = 20, Outline = 2 }).Fill(new Margins(38, 0, 10, 2));
        txtTimer.MinSize = 13;
        // The bolts overlap a little: they start at 18, 46 and 74 and are 32 wide.
        for (var i = 0; i < MostDifficult; i++) difficultyTacks[i] = beside.AddImage("icon_bolt").Untouchable().At(Anchor.TopLeft, 18 + i * 28, -58).Size(32, 32);

        (_, firstClearReward, txtFirstClearCount, firstClear) = AddReward(16, "event_first_clear");
        (txtChance, probabilityClearReward, txtObtainCount, obtainClear) = AddReward(136, "event_chance");
        btnParticip = this.AddPrimary("event_play").At(Anchor.BottomRight, -16, 18).Size(204, 80).OnTap(Participate);
        var price = this.AddImage("panel_counter").Untouchable().At(Anchor.BottomRight, -62, 104).Size(112, 38);
        price.AddImage(EnumHelper.GetPresentSprite(EPresentType.EVENT_TICKET)).Untouchable().At(Anchor.Left, 12, 0).Size(28, 28).KeepsShape = true;
        txtPrice = price.AddLabel("", Styles.Heading with { Size = 21 }).Fill(new Margins(40, 0, 8, 2));
        newTack = this.AddImage("badge_new").Untouchable().At(Anchor.TopLeft, -8, 8).Size(78, 44);
        clearTack = this.AddImage("map_stamp_clear").Untouchable().At(Anchor.TopLeft, 4, -2).Size(54, 54);
        (newTack.KeepsShape, clearTack.KeepsShape) = (true, true);

        (Label, UIItemPanel, Label, Image) AddReward(float x, string name)
        {
            // The count starts at x, the caption 19 to its left and the panel 14 to its right, so
            // 16 gives -3 for the caption and 30 for the panel. The caption of the second reward
            // is returned for use, as each fill replaces its text.
            var caption = beside.AddLabel("", Styles.Small with { Size = 17 }).At(Anchor.TopLeft, x - 19, -96).Size(150, 24).Say(name);
            caption.MinSize = 10;
            var panel = beside.AddPart(new UIItemPanel { initSize_ = new(84) }).At(Anchor.TopLeft, x + 14, -122);
            var count = beside.AddLabel("", Styles.Gold with { Size = 21 }).At(Anchor.BottomLeft, x, 24).Size(112, 28);
            return (caption, panel, count, panel.AddImage("icon_check").Untouchable().Size(56, 56).Tint(Colour.Parse("#7CFF9A")));
        }
    }

    private void Participate()
    {
        // Hides the badge at once instead of at the next fill. The marker of opened stages isn't
        // written here.
        newTack.Hidden();
        var ui = CommonUIInstance.instance;
        // The stage may have ended since the card was filled, so the time is checked again at the
        // tap. While such a stage is listed, HasEnded is true as well, so the refresh after the
        // popup really fetches the stages.
        if (stage_.toTs < ANetManager.Instance.unixTimeStamp)
        {
            ui.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_END_STAGE"), static () => Tower.RefreshEventTower(static () =>
            {
                // Sorting comes before the refresh, because the list takes its count and its cards
                // from the sorted stages. The refresh is null when the screen has been destroyed
                // meanwhile.
                Tower.ResortEventStage(Tower.selectEventTownType);
                Tower.refreshScroll?.Invoke();
            }));
        }
        else
        {
            ui.gameStart.Set(stageInfo_.stageId, stageInfo_.index, EChallengeRule.None);
        }
    }
}
