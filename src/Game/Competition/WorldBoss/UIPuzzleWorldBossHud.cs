/*
 * Shows a boss fight as a gauge that empties while the player's score rises towards the target.
 * Collecting creates the dance slots in a column of the caller's choice, and has to run before
 * Set, PlaceSpots and OnExit, which use them. Set stores the target and fills in the boss's name
 * and face. From OnStart on, the score in PuzzleManager drives Show, which redraws number, gauge
 * and clear sign.
 */
using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using R3;

namespace GameLib.Competition;

/// <summary>The boss above the player's score: with each point it loses strength, and at the target it gives way.</summary>
public sealed class UIPuzzleWorldBossHud : UiPart
{
    private int targetScore_;
    private UIDanceSlotHud danceSlotHud = null!;
    private FacePortrait face = null!;
    private Image imgScoreGauge = null!, frame = null!, clear = null!;
    private Label txtScore = null!, nick = null!;

    /// <summary>Where the blows come from.</summary>
    public Vector3 Spot => frame.Object.Position;

    public void Set(int _target_score)
    {
        targetScore_ = _target_score;
        Object.IsShown = true;
        // The subscription reports scores, not targets, so a new target has to be drawn here. It
        // must be stored before, because Show divides by it.
        Show(PuzzleManager.instance.curScore.Value);
        danceSlotHud.Setup();
        var boss = WorldBossDataTable.GetWorldBossAvatarInfo(ContentInfo.Instance.worldBoss.currBossID);
        nick.Text = boss.nick;
        face.Set(boss);
    }

    /// <summary>Sets where the dance cards fly to, and where the boss's blocks come from.</summary>
    public void PlaceSpots()
    {
        Looks.Spots.SetNpcSkillGenSpot(Spot);
        danceSlotHud.PlaceSpots();
    }

    /// <param name="column">Where the dance cards are collected, away from the dancers' faces.</param>
    public UIPuzzleWorldBossHud Collecting(IUi column)
    {
        danceSlotHud = column.AddPart(new UIDanceSlotHud(isAtEdge: true));
        return this;
    }

    public void OnExit()
    {
        // The slots belong to the column given to Collecting, so they are hidden separately from
        // this object.
        danceSlotHud.Hidden();
        Object.IsShown = false;
    }

    protected override void Build()
    {
        this.Size(372, 136);
        this.AddImage("hud_score").Untouchable().Fill();
        frame = this.AddImage("tag_opponent").Untouchable().At(Anchor.Left, 14, 4).Size(104, 104);
        face = frame.AddPart(new FacePortrait { IsRound = true }).At(0, 1).Size(78, 78);
        nick = this.AddLabel("", Styles.Heading with { Size = 23 }, Anchor.Left).At(Anchor.TopLeft, 132, -10).Size(126, 32).AsName();
        var title = this.AddLabel(LanguageDataTable.GetSystemLanguage("SYS_TEXT_BOSS_BATTLE"), HudStyles.Caption, Anchor.Right).At(Anchor.TopRight, -20, -12).Size(92, 28);
        (title.Wraps, title.MinSize) = (false, 11);
        var strength = this.AddImage("gauge_track").Untouchable().At(Anchor.TopLeft, 130, -44).Size(226, 30);
        imgScoreGauge = strength.AddImage("gauge_pink").Untouchable().Fill();
        txtScore = this.AddLabel("", HudStyles.Number with { Size = 36 }, Anchor.Right).At(Anchor.BottomRight, -18, 10).Size(220, 46);
        txtScore.MinSize = 20;
        clear = this.AddImage("word_clear").Untouchable().At(Anchor.BottomLeft, 4, -14).Size(126, 56);
        clear.KeepsShape = true;
    }

    protected override void OnStart() => PuzzleManager.instance.curScore.Subscribe(this, static (score, hud) => hud.Show(score)).AddTo(this);

    private void Show(int score)
    {
        txtScore.Text = "{0}".With(score);
        // With a target of 20000, a score of 5000 leaves 0.75 of the gauge, and 25000 is capped at
        // a share of 1, which leaves 0. The cast keeps the division from dropping the fraction. A
        // target of 0 or less skips the division and shows an empty gauge.
        imgScoreGauge.Share = targetScore_ > 0 ? 1 - Math.Min(1, (float)score / targetScore_) : 0;
        clear.Shown(score >= targetScore_);
    }
}
