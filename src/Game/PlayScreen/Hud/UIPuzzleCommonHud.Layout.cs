using System.Numerics;
using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>
/// Where everything stands. On wide screens the two sides move apart, but less than the edges do, so that the eye never
/// has far to go; what they gain belongs to the dancer.
/// </summary>
public partial class UIPuzzleCommonHud
{
    /// <summary>Where each side is tied, as a share of the width.</summary>
    private const float LeftTie = 0.3f, RightTie = 0.7f;

    /// <summary>The width that the layout is measured for.</summary>
    private const float Width = 1280;

    /// <summary>The middles of the three columns at that width, from the left.</summary>
    private const float LeftMiddle = 216, BoardMiddle = 770, RightMiddle = 1194;

    /// <summary>How far each side goes to leave the screen.</summary>
    private const float LeftWay = 600, RightWay = 400;

    /// <summary>How far what stands above the dancer rises to make room, and how long it takes, in seconds.</summary>
    private const float Rise = 210, RiseSeconds = 0.3f;

    /// <summary>The way of a turn's score from below the dancer's feet, where a dance has its name, to the score.</summary>
    private static readonly Vector2 besideScore = new(-158, 568);

    private UiBox left = null!, right = null!, head = null!, cards = null!, foot = null!, limit = null!;

    /// <summary>Moves both sides off the screen.</summary>
    /// <param name="share">0 in their places, 1 out of sight.</param>
    public void Slide(float share)
    {
        left.Offset = left.Offset with { X = LeftMiddle - LeftTie * Width - share * LeftWay };
        right.Offset = right.Offset with { X = RightMiddle - RightTie * Width + share * RightWay };
        if (share == 0) PlaceSpots();
    }

    /// <summary>Puts the skill where no items lie in this play, since two dancers need the room down to their shoes.</summary>
    public void MoveSkillAside()
    {
        skillHud.Object.SetParent(right.Object);
        skillHud.At(Anchor.Bottom, 0, 130);
    }

    /// <summary>Folds away what stands above the dancer, or brings it back. The dance cards stay, since more may come.</summary>
    public void MakeRoom(bool isWanted)
    {
        Fold(head, isWanted ? Rise : 0);
        rating.Offset = isWanted ? besideScore : default;
    }

    /// <summary>The same, with what stands at the dancer's feet.</summary>
    public void MakeRoomAround(bool isWanted)
    {
        MakeRoom(isWanted);
        Fold(cards, isWanted ? Rise : 0);
        Fold(foot, isWanted ? -Rise : 0);
    }

    /// <summary>Shows how much is left to play with, or makes room there for the bar along the top.</summary>
    public void ShowLimit(bool isShown) => Fold(limit, isShown ? 0 : Rise);

    protected override void Build()
    {
        announcer = Object.Add<Announcer>();
        left = AddDancerColumn(this, "Left");
        right = AddColumn(this, "Right", RightTie, RightMiddle, 148);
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
        limit = right.AddBox("Limit").Fill();
        moveGame = limit.AddPart(new UIPuzzleMoveGame()).Named("Move_count").At(Anchor.Top, 0, -6).Size(150, 150);
        timeGame = limit.AddPart(new UIPuzzleTimeGame()).Named("TimeBase").At(Anchor.Top, 0, -6).Size(150, 150).CalledBy(announcer, boardCenterPos);
        blockMissionHud = right.AddPart(new UIPuzzleBlockHud()).Named("TutorialMissionBlockPivot").At(Anchor.Top, 0, -158).Size(148, 124).CallingFrom(boardCenterPos);
        puzzleItemHud = right.AddPart(new UIPuzzleItemHud()).At(Anchor.Top, 0, -292).Size(100, 324).CallingFrom(boardCenterPos);
        buttonPlace = right.AddBox("Buttons").At(Anchor.Bottom, 0, 16).Size(148, 72);

        chatPlace = boardCenterPos.AddBox("Chat").At(Anchor.Top, 0, -3).Size(600, 36);
        AddComboCalls();
        PuzzleLooks.instance.shuffleFx = boardCenterPos.AddPart(new BannerCall("icon_shuffle", "SYS_TEXT_PUZZLE_SHUFFLE")).Object;
        timeUp = boardCenterPos.AddPart(new Shout("word_time_up", 1.1f));
        fxHud = this.AddPart(new UIPuzzleFxHud()).Fill();
    }

    /// <summary>The column in which the dancer stands, for what a window shows there.</summary>
    public static UiBox AddDancerColumn(IUi parent, string name) => AddColumn(parent, name, LeftTie, LeftMiddle, 384);

    /// <summary>The column of the board, for a window that takes its place.</summary>
    public static UiBox AddBoardColumn(IUi parent, string name) => AddColumn(parent, name, RightTie, BoardMiddle, 680);

    private static void Fold(UiBox part, float way)
    {
        part.Object.CancelTweens();
        part.Object.Vary(part.Offset.Y, way, RiseSeconds, high => part.Offset = part.Offset with { Y = high }).Ease(Ease.InOutQuad);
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
