using System.Numerics;
using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>
/// The layout. On wide screens the two sides move apart, but less than the edges do, so that the eye never has far to go. The room that
/// they gain belongs to the dancer.
/// </summary>
public partial class UIPuzzleCommonHud
{
    /// <summary>Where each side is anchored, as a share of the screen's width.</summary>
    private const float LeftTie = 0.3f, RightTie = 0.7f;

    /// <summary>The width that the layout is measured for.</summary>
    private const float Width = 1280;

    /// <summary>The middles of the three columns from the left, on a screen that is <see cref="Width"/> wide.</summary>
    private const float LeftMiddle = 216, BoardMiddle = 770, RightMiddle = 1194;

    /// <summary>How far each side goes to leave the screen.</summary>
    private const float LeftWay = 600, RightWay = 400;

    /// <summary>How far the counters above the dancer rise to make room, and how many seconds that takes.</summary>
    private const float Rise = 210, RiseSeconds = 0.3f;

    /// <summary>How far a turn's points move during dance time: from below the dancer's feet, where the dance has its name, to beside the score.</summary>
    private static readonly Vector2 besideScore = new(-158, 568);

    /// <summary>Where calls stand, below the dancers' names.</summary>
    private static readonly Vector2 belowNames = new(76, 8);

    /// <summary>Where calls stand during dance time, above the name of the dance.</summary>
    private static readonly Vector2 aboveDanceName = new(76, 92);

    private UiBox left = null!, rightColumn = null!, right = null!, head = null!, cards = null!, foot = null!;

    /// <summary>Moves both sides off the screen.</summary>
    /// <param name="share">0 in their places, 1 out of sight.</param>
    public void Slide(float share)
    {
        left.Offset = left.Offset with { X = LeftMiddle - LeftTie * Width - share * LeftWay };
        rightColumn.Offset = rightColumn.Offset with { X = RightMiddle - RightTie * Width + share * RightWay };
        if (share == 0) PlaceSpots();
    }

    /// <summary>
    /// Moves the skill's button to the other side, since the two dancers of a duel need the room down to their shoes. The other side is
    /// free, since duels have no items.
    /// </summary>
    public void MoveSkillAside()
    {
        skillHud.Object.SetParent(right.Object);
        skillHud.At(Anchor.Bottom, 0, 130);
    }

    /// <summary>Folds away what stands above the dancer, or brings it back. The dance cards stay, since more may come.</summary>
    public void MakeRoom(bool isWanted)
    {
        Fold(head, new(0, isWanted ? Rise : 0));
        rating.Offset = isWanted ? besideScore : default;
        callPlace.Offset = isWanted ? aboveDanceName : belowNames;
    }

    /// <summary>Folds away everything above the dancer and at the feet, or brings it back.</summary>
    public void MakeRoomAround(bool isWanted)
    {
        MakeRoom(isWanted);
        Fold(cards, new(0, isWanted ? Rise : 0));
        Fold(foot, new(0, isWanted ? -Rise : 0));
    }

    /// <summary>Shows the moves or time left, the mission and the items, or hides them while a window tells all that.</summary>
    public void ShowAside(bool isShown) => Fold(right, new(isShown ? 0 : RightWay, 0));

    protected override void Build()
    {
        announcer = Object.Add<Announcer>();
        left = AddDancerColumn(this, "Left");
        rightColumn = AddColumn(this, "Right", RightTie, RightMiddle, 148);
        right = rightColumn.AddBox("Aside").Fill();
        boardCenterPos = AddBoardColumn(this, "Board");

        head = left.AddBox("Head").Fill();
        titlePlate = head.AddImage("hud_title").Untouchable().At(Anchor.TopLeft, 0, -18).Size(216, 46).Box;
        stageLocText = titlePlate.AddLabel("", Styles.Heading with { Size = 25 }).Fill(new Margins(16, 0, 16, 5));
        stageLocText.MinSize = 16;
        cards = left.AddBox("Cards").Fill();
        scoreHud = head.AddPart(new UIPuzzleScoreHud()).At(Anchor.TopLeft, 0, -70).Size(372, 108).Collecting(cards);
        battleHud = head.AddPart(new UIPuzzleBattleHud()).At(Anchor.TopLeft, 0, -70).Size(372, 108).Facing(right).Collecting(cards);

        foot = left.AddBox("Foot").Fill();
        skillHud = foot.AddPart(new UIPuzzleSkillHud()).Named("PerfSkill").At(Anchor.BottomLeft, 0, 22).Size(120, 120).Hidden();
        notusePerfSkill = foot.AddImage("hud_skill_banned").At(Anchor.BottomLeft, 28, 50).Untouchable().Hidden();
        moveGame = right.AddPart(new UIPuzzleMoveGame()).Named("Move_count").At(Anchor.Top, 0, -6).Size(150, 150);
        timeGame = right.AddPart(new UIPuzzleTimeGame()).Named("TimeBase").At(Anchor.Top, 0, -6).Size(150, 150).CalledBy(announcer, boardCenterPos);
        blockMissionHud = right.AddPart(new UIPuzzleBlockHud()).Named("TutorialMissionBlockPivot").At(Anchor.Top, 0, -158).Size(148, 124).CallingFrom(boardCenterPos);
        puzzleItemHud = right.AddPart(new UIPuzzleItemHud()).At(Anchor.Top, 0, -292).Size(100, 324).CallingFrom(boardCenterPos);
        buttonPlace = right.AddBox("Buttons").At(Anchor.Bottom, 0, 16).Size(148, 72);

        chatPlace = boardCenterPos.AddBox("Chat").At(Anchor.Top, 0, -3).Size(600, 36);
        AddComboCalls();
        PuzzleLooks.instance.shuffleFx = boardCenterPos.AddPart(new BannerCall("icon_shuffle", "SYS_TEXT_PUZZLE_SHUFFLE", turns: true)).Object;
        timeUp = boardCenterPos.AddPart(new Shout("word_time_up", 1.1f));
        fxHud = this.AddPart(new UIPuzzleFxHud()).Fill();
    }

    /// <summary>The column in which the dancer stands, for what a window shows there.</summary>
    public static UiBox AddDancerColumn(IUi parent, string name) => AddColumn(parent, name, LeftTie, LeftMiddle, 384);

    /// <summary>The column of the board, for a window that takes its place.</summary>
    public static UiBox AddBoardColumn(IUi parent, string name) => AddColumn(parent, name, RightTie, BoardMiddle, 680);

    private static void Fold(UiBox part, Vector2 way)
    {
        var from = part.Offset;
        part.Object.CancelTweens();
        part.Object.Vary(0, 1, RiseSeconds, share => part.Offset = Vector2.Lerp(from, way, share)).Ease(Ease.InOutQuad);
    }

    private static UiBox AddColumn(IUi parent, string name, float tie, float middle, float width)
    {
        var column = parent.AddBox(name);
        (column.AnchorMin, column.AnchorMax) = (new Vector2(tie, 0), new Vector2(tie, 1));
        column.SizeDelta = new Vector2(width, 0);
        column.Offset = new Vector2(middle - tie * Width, 0);
        return column;
    }
}
