/*
 * Draws a reward as an icon on a graded panel, with sparks for its grade and a sign or class text
 * for blueprints. Build creates the parts once, and the main Set can refill them for another
 * reward: it clears the old state, picks both pictures by kind, resolves the grade and passes it
 * to SetClassPanel last. The Reset methods and SetGoldBasicPanel override single aspects, so call
 * them after Set, which replaces both pictures and the panel size.
 */
using System.Numerics;
using GameLib.Wire;

namespace GameLib.Foundation;

/// <summary>A reward or a thing in a shop: its picture on a panel that shows its grade.</summary>
public sealed class UIItemPanel : UiPart
{
    /// <summary>
    /// As the class, it makes Set look up the grade of a part, a blueprint's part or a motion that
    /// isn't basic.
    /// </summary>
    private const int LookUp = -1;
    /// <summary>
    /// Shares of initSize_: at 150 units the icon is 108 wide and the blueprint sign has letters of
    /// size 27.
    /// </summary>
    private const float IconShare = 0.72f, SignShare = 0.18f;

    private static UIIconHelper icons => UIIconHelper.instance;

    private Image imgPanel = null!, imgIcon = null!;
    private Particles bcClassFx = null!, aClassFx = null!, sClassFx = null!;
    private UiBox randomBluprint = null!;
    private Label txtRewardClass = null!, txtDesign = null!;

    public EPresentType mPresentType { get; private set; }

    /// <summary>
    /// Build sizes the icon, sign and sparks from this, and the main Set restores the box to it.
    /// </summary>
    public Vector2 initSize_ { get; init; } = new(150);

    /// <summary>
    /// Whether a number stands at the lower edge. The word for blueprints then moves up: beside it, the number would seem to count
    /// blueprints.
    /// </summary>
    public bool HasNumber { set => txtDesign.At(Anchor.Bottom, 0, initSize_.Y * (value ? 0.26f : 0.05f)); }

    /// <param name="_gift_type">The kind.</param>
    /// <param name="_parts_id">The part, motion or blueprint, where that matters.</param>
    /// <param name="_class">The grade, or -1 for that of the thing itself.</param>
    public void Set(EPresentType _gift_type, int _parts_id, int _class)
    {
        mPresentType = _gift_type;
        ResetPanelSize(initSize_);
        // A reused panel may still show the class text of a random blueprint; that case turns it
        // on again below.
        randomBluprint.Hidden();
        txtDesign.Shown(_gift_type == EPresentType.BLUE_PRINT);
        var grade = _class;
        switch (_gift_type)
        {
            case EPresentType.PARTS or EPresentType.PARTS_7DAY or EPresentType.PARTS_30DAY:
                grade = _class == LookUp ? AvatarDataTable.GetAvatarPartsGrade(_parts_id) : _class;
                Show(icons.GetItemPanel(grade), ResourcesLoader.GetPartsIcon(_parts_id));
                break;
            case EPresentType.MOTION:
                var motion = AvatarMotionDataTable.GetAvatarMotion(_parts_id);
                var isBasic = AvatarMotionDataTable.instance.defaultMotionIdx.Contains(_parts_id);
                // A basic motion keeps -1 here when no class is given, so it gets the silver panel
                // and no sparks.
                if (!isBasic && _class == LookUp) grade = motion.dGrade;
                Show(isBasic ? icons.GetItemSilverBasicPannel() : icons.GetItemPanel(grade), ResourcesLoader.GetMotionIcon(motion.icon));
                break;
            case EPresentType.BLUE_PRINT:
                // The blueprint's id is not the part's id, and both the grade and the icon are
                // looked up by part.
                var part = TailorShopDataTable.ConvertBpIdToPartsId(_parts_id);
                if (_class == LookUp) grade = AvatarDataTable.GetAvatarPartsGrade(part);
                Show(icons.GetBlueprintPanel(grade), ResourcesLoader.GetPartsIcon(part));
                break;
            case EPresentType.RANDOM_BLUEPRINT:
                // The 0 picks the panel picture only; the sparks still follow _class.
                SetRandomBlueprint((int)_gift_type, 0, "B-S");
                break;
            default:
                Show(_class < 0 ? icons.GetItemSilverBasicPannel() : icons.GetItemPanel(_class), EnumHelper.GetPresentSprite(_gift_type));
                break;
        }
        SetClassPanel(grade);
    }

    public void Set(int _gift_type, int _class) => Set((EPresentType)_gift_type, 0, _class);

    /// <summary>
    /// Called directly, it leaves mPresentType, the panel size, the blueprint sign and the sparks
    /// as they were.
    /// </summary>
    public void SetRandomBlueprint(int _type, int _grade, string _reward_class)
    {
        Show(icons.GetItemPanel(_grade), icons.GetIcon((EPresentType)_type, true));
        randomBluprint.Shown(true);
        txtRewardClass.Text = _reward_class;
    }

    /// <summary>Higher grades get a sparkle effect.</summary>
    public void SetClassPanel(int _class)
    {
        // Everything goes dark first, so at most one effect shows: 3 lights sClassFx, while -1 or
        // 4 lights none.
        InitPanel();
        var effect = _class switch
        {
            0 or 1 => bcClassFx,
            2 => aClassFx,
            3 => sClassFx,
            _ => null,
        };
        if (effect != null) effect.Object.IsShown = true;
    }

    public void InitPanel() => bcClassFx.Object.IsShown = aClassFx.Object.IsShown = sClassFx.Object.IsShown = false;

    /// <param name="_gray_scale">0 in colour, 1 in shades of grey.</param>
    public void SetGrayScale(int _gray_scale) => imgPanel.Material = imgIcon.Material = new Material { Grey = _gray_scale };

    public void SetGoldBasicPanel() => imgPanel.Picture = icons.GetItemGoldBasicPanel();

    public void ResetPanelImage(Picture? _sprite) => imgPanel.Picture = _sprite;

    public void ResetIcon(Picture? _sprite) => imgIcon.Picture = _sprite;

    public void ResetPanelSize(Vector2 _size_delta) => Box.Size = _size_delta;

    /// <summary>
    /// Set doesn't restore the icon's size, so it stays until changed here again.
    /// </summary>
    public void ResetIconSize(Vector2 _size_delta) => imgIcon.Size(_size_delta.X, _size_delta.Y);

    protected override void Build()
    {
        this.Size(initSize_.X, initSize_.Y);
        imgPanel = this.AddImage(null, "Panel").Untouchable().Fill();
        bcClassFx = AddClassFx(3, "#BFE9FF");
        aClassFx = AddClassFx(6, "#E7B0FF");
        sClassFx = AddClassFx(11, "#FFE48A");
        imgIcon = this.AddImage(null, "Icon").Untouchable().Size(initSize_.X * IconShare, initSize_.Y * IconShare);
        imgIcon.KeepsShape = true;
        randomBluprint = this.AddBox("Class").Along(Edge.Bottom, 40).Hidden();
        txtRewardClass = randomBluprint.AddLabel("", Styles.Gold with { Size = 26 }).Fill();
        txtDesign = this.AddLabel("", Styles.Heading with { Size = initSize_.Y * SignShare, Outline = 3 }).Size(initSize_.X * 0.8f, initSize_.Y * SignShare * 1.3f).Hidden();
        txtDesign.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_DESIGN");
        // Places the sign at 0.05 of the height, 7.5 units for 150; true would make it 39.
        HasNumber = false;
        InitPanel();
    }

    /// <summary>
    /// Sparks grow from 8 to 34 while their colour fades out, within a radius of 67.5 for a width
    /// of 150.
    /// </summary>
    private Particles AddClassFx(int count, string colour) => this.AddSparks(
        new ParticleRecipe
        {
            Kind = ParticleKind.Loop,
            Texture = "spark",
            Count = count,
            Life = 1.4f,
            Speed = 12,
            Radius = initSize_.X * 0.45f,
            Size = 8,
            EndSize = 34,
            Colour = Colour.Parse(colour),
            EndColour = Colour.Parse(colour) with { W = 0 },
            IsAdditive = true,
            IsLooping = true,
        }, true);

    private void Show(Picture? panel, Picture? icon) => (imgPanel.Picture, imgIcon.Picture) = (panel, icon);
}
