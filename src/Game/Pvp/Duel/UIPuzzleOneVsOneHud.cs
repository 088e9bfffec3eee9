using System.Numerics;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.Pvp;

/// <summary>The score race of a duel: both sides one above the other, and the dance cards.</summary>
public sealed class UIPuzzleOneVsOneHud : UiPart
{
    private const float Gap = 6;

    private DuelCard mine = null!, others = null!;
    private UIDanceSlotHud danceSlotHud = null!;
    private int targetScore_, otherScore;

    /// <summary>Where the opponent's blows come from, and the player's go to.</summary>
    public Vector3 OpponentSpot => others.Spot;

    public void Set(SOtherInfo opponent)
    {
        Object.IsShown = true;
        targetScore_ = PuzzleDataTable.GetPuzzleLevelInfo(PuzzleManager.instance.levelId.Value).score_3;
        otherScore = 0;
        mine.Set(OtherInfo.instance.GetDirectOtherInfo(PlayerInfo.Instance.playerSN));
        others.Set(opponent);
        danceSlotHud.Setup();
    }

    public void RefreshMyScore(int _score)
    {
        mine.Show(_score, targetScore_);
        ShowLeader();
    }

    public void RefreshOtherScore(int _score)
    {
        otherScore = _score;
        others.Show(_score, targetScore_);
        ShowLeader();
    }

    /// <summary>Shows who strikes whom.</summary>
    public void ShowBlow(bool isMine)
    {
        if (isMine) others.Flinch();
        else others.Strike();
    }

    /// <param name="column">Where the dance cards are collected, away from the dancers' faces.</param>
    public UIPuzzleOneVsOneHud Collecting(IUi column)
    {
        danceSlotHud = column.AddPart(new UIDanceSlotHud(isAtEdge: true));
        return this;
    }

    /// <summary>Sets the place to which the dance cards fly.</summary>
    public void PlaceSpots() => danceSlotHud.PlaceSpots();

    public void OnExit()
    {
        danceSlotHud.Hidden();
        Object.IsShown = false;
    }

    protected override void Build()
    {
        this.Size(372, 2 * DuelCard.Height + Gap);
        mine = this.AddPart(new DuelCard(isPlayer: true)).At(Anchor.Top);
        others = this.AddPart(new DuelCard(isPlayer: false)).At(Anchor.Bottom);
    }

    protected override void OnStart() => PuzzleManager.instance.curScore.Subscribe(this, static (score, hud) => hud.RefreshMyScore(score)).AddTo(this);

    private void ShowLeader()
    {
        var score = PuzzleManager.instance.curScore.Value;
        mine.Lead(score > otherScore);
        others.Lead(otherScore > score);
    }
}
