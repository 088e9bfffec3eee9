using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>One of the avatar's three dances, or its gesture. A tap gives it up.</summary>
/// <param name="kind">Dance or gesture.</param>
/// <param name="place">The number of the dance, from 0.</param>
public sealed class WardrobeMotionEquip(EAVATAR_MOTION kind, int place) : UiPart
{
    private UIPartsPanel panel = null!;
    private UIFlowText txtPartsName = null!;
    private Label? basic;
    private SAvatarMotion motionInfo_;

    public EAVATAR_MOTION motion { get; } = kind;

    public int putCount { get; } = place;

    public int motionID { get; private set; }

    public Button btnTakeOff { get; private set; } = null!;

    /// <param name="_motion_id">The motion; 0 for none.</param>
    public void SetEquiped(int _motion_id)
    {
        motionID = _motion_id;
        btnTakeOff.Shown(_motion_id > 0);
        basic?.Shown(_motion_id <= 0);
        if (_motion_id <= 0) return;
        motionInfo_ = AvatarMotionDataTable.GetAvatarMotion(_motion_id);
        panel.Set(EPresentType.MOTION, _motion_id, motionInfo_.dGrade);
        txtPartsName.Set(LanguageDataTable.GetObjectLanguage(motionInfo_.language), false);
    }

    /// <summary>The score that the dance adds. An empty place adds nothing.</summary>
    public int GetEquipedMotionAddScore() => AvatarMotionDataTable.GetMotionAddScore(motionID == 0 ? -1 : motionInfo_.dGrade);

    protected override void Build()
    {
        this.Size(96, 118);
        var well = this.AddImage("panel_well").Untouchable().At(Anchor.Top).Size(92, 92);
        well.AddImage(motion == EAVATAR_MOTION.DANCE ? "icon_dance" : "icon_smile").Untouchable().Size(48, 48).Opacity(0.35f);
        // A slot without a dance says that a basic one is used, since dance time always has three.
        if (motion == EAVATAR_MOTION.DANCE) (basic = this.AddLabel("", Styles.Heading with { Size = 15, Outline = 2 }).Along(Edge.Bottom, 24)).Say("wardrobe_dance_basic");
        btnTakeOff = this.AddButton().Fill().OnTap(() => WardrobeManager.Instance.SetTakeOffMotion(motion, putCount), null).Hidden();
        panel = btnTakeOff.AddPart(new UIPartsPanel()).At(Anchor.Top).Size(92, 92);
        txtPartsName = btnTakeOff.AddPart(new UIFlowText(Styles.Heading with { Size = 17, Outline = 2 })).Along(Edge.Bottom, 24);
        if (motion == EAVATAR_MOTION.DANCE)
        {
            this.AddImage("badge_count_cyan").Untouchable().At(Anchor.TopLeft, -8, 6).Size(32, 32)
                .AddLabel("{0}".With(putCount + 1), Styles.Heading with { Size = 18, Outline = 2 }).Fill(new Margins(0, 0, 0, 2));
        }
    }
}
