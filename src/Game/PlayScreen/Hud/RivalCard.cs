using System.Globalization;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>
/// The rival of a score battle, in place of a mission: the score to beat, and the gauge of the skill, so that a blow is
/// seen coming.
/// </summary>
public sealed class RivalCard : UiPart
{
    /// <summary>How full the skill's gauge has to be for the card to tremble.</summary>
    private const float Alarm = 0.8f;

    private FacePortrait face = null!;
    private Image frame = null!, danger = null!;
    private Label nick = null!, scoreToBeat = null!;
    private Gauge skill = null!;

    /// <summary>Where the blocks that the rival throws onto the board come from.</summary>
    public SceneObject Spot => frame.Object;

    public void Set(int npc, int score)
    {
        Object.IsShown = true;
        var avatar = NPCDataTable.GetNpcAvatarInfo(NPCDataTable.GetNpcSkill(npc).avatarId);
        nick.Text = avatar.nick;
        face.Set(avatar);
        scoreToBeat.Text = score.ToString(GameConfiguration.NUM_FMT, CultureInfo.InvariantCulture);
    }

    protected override void Build()
    {
        this.AddImage("hud_mission").Untouchable().Fill();
        nick = this.AddLabel("", Styles.Heading with { Size = 20 }).Along(Edge.Top, 34, new Margins(8, 2, 8, 0)).AsName();
        danger = this.AddImage("hud_skill_full").Untouchable().At(-36, -4).Size(92, 92).Tint(HudStyles.Alarm).Opacity(0);
        frame = this.AddImage("tag_opponent").Untouchable().At(-36, -4).Size(62, 62);
        face = frame.AddPart(new FacePortrait { IsRound = true }).At(0, 1).Size(46, 46);
        this.AddImage("star_small_on").Untouchable().At(29, 8).Size(28, 28);
        scoreToBeat = this.AddNumber(HudStyles.Number with { Size = 22 }, 60, 30).At(29, -20);
        // Marks the gauge as the skill's. Without the bolt, it would be taken for the progress towards the score.
        this.AddImage("icon_bolt").Untouchable().At(Anchor.BottomLeft, 9, 7).Size(24, 24).Tint(Colour.Parse("#FF8AC6"));
        skill = this.AddGauge("pink").Named("NpcSkillGauge").Along(Edge.Bottom, 18, new Margins(34, 0, 14, 10));
    }

    protected override void OnStart() =>
        PuzzleManager.instance.npcSkillActuator_.skillGauge.Subscribe(this, static (gauge, card) => card.ShowSkill((float)gauge / NpcSkillActuator.SKILLGAUGE_FULL)).AddTo(this);

    private void ShowSkill(float share)
    {
        skill.Share = share;
        danger.Object.CancelTweens();
        danger.Opacity(0);
        if (share < Alarm) return;
        danger.FadeTo(1, 0.25f).PingPong(4);
        frame.Throb(1.2f);
    }
}
