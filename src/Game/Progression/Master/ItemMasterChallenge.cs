/*
 * Shows one stage of the master challenge, with its rule, score and stars, and opens the start
 * window for it. Build creates the parts; ScrollCellIndex then looks up the stage for an index and
 * fills them. The stage found is kept in a field, which the play button reads when it is tapped.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>A stage of the master challenge with its rule.</summary>
public sealed class ItemMasterChallenge : UiPart
{
    /// <summary>The height at which the three rows of a season fill the screen.</summary>
    public const float Height = 184;

    private const int PerfectStars = 3;

    /// <summary>
    /// Holds a real stage only if the last lookup succeeded. The play button is locked otherwise,
    /// so its handler needs no check of its own.
    /// </summary>
    private SMasterStage stageInfo_;
    private Label txtStageCount = null!, txtStageTitle = null!, txtScore = null!, half = null!;
    private Image imgStageEx = null!, ban = null!, tack = null!;
    private StarRow stars = null!;

    public Button btnPlay { get; private set; } = null!;

    public void ScrollCellIndex(int _idx)
    {
        // Stages are looked up from 1, while the list counts from 0. If none is held there, the
        // row stays but shows a text with the index in place of the title.
        var isHeld = ContentInfo.Instance.masterChallenge.GetMasterChallengeStageInfo(_idx + 1, out stageInfo_);
        btnPlay.IsInteractable = isHeld;
        txtStageCount.Text = isHeld ? "Challenge {0}".With(stageInfo_.mlsNo) : "";
        txtStageTitle.Text = isHeld ? SMasterChallenge.GetTitle(stageInfo_.chMode) : LanguageDataTable.GetSystemLanguage("SYS_TEXT_NONEXISTENT_ID_VALUE").With(_idx);
        // A score of 0 counts as not won: the row then shows a dash, no lit stars and no stamp.
        var isWon = isHeld && stageInfo_.score > 0;
        txtScore.Text = isWon ? "{0}".With(stageInfo_.score) : "-";
        stars.Lit = isWon ? stageInfo_.star : 0;
        tack.Shown(isWon && stageInfo_.star > 0);
        var skin = World.Single<Skin>();
        // Three stars give the perfect stamp and fewer the plain one. The picture is also set
        // while the stamp is hidden, where it has no effect.
        tack.Picture = skin.Picture(stageInfo_.star == PerfectStars ? "map_stamp_perfect" : "map_stamp_clear");
        imgStageEx.Picture = isHeld ? Badge(stageInfo_.chMode) : null;
        half.Shown(isHeld && stageInfo_.chMode == EChallengeRule.HalfScore);
        // NoSquare shows a bomb icon under the cross, HalfScore only the text 1/2, and None
        // neither. A new rule gets the cross by default, so one that forbids nothing must be
        // excluded here.
        ban.Shown(isHeld && stageInfo_.chMode is not (EChallengeRule.None or EChallengeRule.HalfScore));
    }

    /// <summary>A picture of what the rule forbids; null for rules without one.</summary>
    private Picture? Badge(EChallengeRule rule) => rule switch
    {
        EChallengeRule.NoSquare => Bomb(EPerfomanceSkillSlot.Skill_1),
        EChallengeRule.NoCross => Bomb(EPerfomanceSkillSlot.Skill_2),
        EChallengeRule.NoFiveMatch => Bomb(EPerfomanceSkillSlot.Skill_4),
        EChallengeRule.NoRainbow => Bomb(EPerfomanceSkillSlot.Skill_5),
        EChallengeRule.NoPerfSkill => World.Single<Skin>().Picture("icon_dance"),
        _ => null,
    };

    /// <summary>
    /// The bombs that a rule forbids are drawn with the icons of the performance skill slots; Badge
    /// pairs each rule with its slot.
    /// </summary>
    private static Picture? Bomb(EPerfomanceSkillSlot slot) => UIIconHelper.instance.GetPerfomanceSkillIcon(slot, true);

    protected override void Build()
    {
        btnPlay = this.AddButton().Fill().OnTap(() =>
        {
            // The season is told by mlsNo which challenge is being played, before the window
            // opens. The window gets a different number.
            ContentInfo.Instance.masterChallenge.currChallengeStaegId = stageInfo_.mlsNo;
            // Master stages are numbered upwards from FirstMaster, which sets them apart from
            // normal ones: stage 3 is passed on as FirstMaster + 3.
            CommonUIInstance.instance.gameStart.Set(UIMainGameStart.FirstMaster + stageInfo_.stage, 0, stageInfo_.chMode);
        });
        btnPlay.AddImage("panel_card").Untouchable().Fill();
        var rule = btnPlay.AddWell().Untouchable().At(Anchor.Left, 18, 0).Size(116, 116);
        imgStageEx = rule.AddImage(null, "Rule").Untouchable().Size(90, 90);
        imgStageEx.KeepsShape = true;
        half = rule.AddLabel("1/2", Styles.Gold with { Size = 46 }).Size(104, 64);
        // Added after the picture and the 1/2 label so that it lies over them.
        ban = rule.AddImage("icon_cross").Untouchable().At(Anchor.BottomRight, 4, -4).Size(46, 46).Tint(Colour.Parse("#FF5F7A"));
        txtStageCount = btnPlay.AddLabel("", Styles.Small with { Size = 21 }, Anchor.Left).At(Anchor.TopLeft, 152, -24).Size(200, 28);
        txtStageTitle = btnPlay.AddLabel("", Styles.Heading with { Size = 26 }, Anchor.Left).At(Anchor.TopLeft, 152, -58).Size(256, 38);
        txtStageTitle.MinSize = 15;
        stars = btnPlay.AddPart(new StarRow("star_master_small_on", "star_small_off", 38)).At(Anchor.BottomLeft, 148, 26);
        txtScore = btnPlay.AddLabel("", Styles.Gold with { Size = 24 }, Anchor.Right).At(Anchor.BottomRight, -22, 28).Size(130, 34);
        tack = btnPlay.AddImage("map_stamp_clear").Untouchable().At(Anchor.TopRight, -12, -12).Size(46, 46);
    }
}
