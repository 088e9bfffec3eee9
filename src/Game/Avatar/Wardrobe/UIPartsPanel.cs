using System.Numerics;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>The icon of a part, a motion or a blueprint, on a background for its grade.</summary>
public sealed class UIPartsPanel : UiPart
{
    private const float IconShare = 0.86f;
    private const int Fine = 2, Finest = 3;
    private const float LetterX = 9, LetterY = 5;

    private static readonly string[] classes = ["C", "B", "A", "S"];
    private static readonly Vector4[] colours = [Colour.Parse("#C9D3F2"), Colour.Parse("#8FD8FF"), Colour.Parse("#F0B0FF"), Colour.Parse("#FFE066")];

    private Image imgPanel = null!, imgIcon = null!, classFx = null!;
    private Label imgPartsClass = null!;

    private static UIIconHelper Icons => UIIconHelper.instance;

    /// <summary>Whether the panel is too small for the letter of the grade.</summary>
    public bool IsSmall { get; init; }

    /// <summary>The height of what lies over the panel's lower edge. The letter of the grade stands above it.</summary>
    public float Foot { set => imgPartsClass.At(Anchor.BottomLeft, LetterX, LetterY + value); }

    public void Set(int _id)
    {
        var kind = EnumHelper.DifferentiateFromPartsID(_id);
        var part = kind == EPresentType.BLUE_PRINT ? TailorShopDataTable.ConvertBpIdToPartsId(_id) : _id;
        Set(kind, part, kind == EPresentType.MOTION ? AvatarMotionDataTable.GetAvatarMotion(part).dGrade : AvatarDataTable.GetAvatarPartsGrade(part));
    }

    /// <param name="_type">Clothes, a motion, or the blueprint of clothes.</param>
    /// <param name="_parts_id">The part or the motion.</param>
    /// <param name="_class">The grade. A motion with a grade below 0 gets no background.</param>
    public void Set(EPresentType _type, int _parts_id, int _class)
    {
        imgPanel.IsEnabled = true;
        imgPartsClass.Hidden();
        switch (_type)
        {
            case EPresentType.PARTS or EPresentType.PARTS_7DAY or EPresentType.PARTS_30DAY:
                Show(Icons.GetPartsPanel(_class), ResourcesLoader.GetPartsIcon(_parts_id));
                ShowClass(_class);
                break;
            case EPresentType.MOTION:
                imgPanel.IsEnabled = _class >= 0;
                Show(Icons.GetPartsPanel(_class), AvatarMotionDataTable.GetAvatarMotionIcon(_parts_id));
                if (_class >= 0) ShowClass(_class);
                break;
            case EPresentType.BLUE_PRINT:
                Show(Icons.GetBlueprintPanel(_class), ResourcesLoader.GetPartsIcon(_parts_id));
                break;
        }
        // The sparkle of low grades is small and pale.
        var isFine = _class is Fine or Finest;
        classFx.Shown(_class <= Finest && imgIcon.Picture != null).Tint(colours[Math.Clamp(_class, 0, Finest)]);
        classFx.Size(isFine ? 46 : 28, isFine ? 46 : 28).Opacity(isFine ? 1 : 0.6f);
        SetGradeSclae(false);
    }

    /// <summary>Greys out the panel of an item that the player doesn't own.</summary>
    public void SetGradeSclae(bool _is_gray)
    {
        imgPanel.Material = imgIcon.Material = classFx.Material = _is_gray ? World.Single<Skin>().Disabled : null;
        imgPartsClass.Opacity(_is_gray ? 0.6f : 1);
    }

    public void SetPanel(Picture? _sprite) => imgPanel.Picture = _sprite;

    protected override void Build()
    {
        this.Size(112, 112);
        imgPanel = this.AddImage(null, "Panel").Untouchable().Fill();
        imgPanel.BorderScale = 0.5f;
        classFx = this.AddImage(ResourcesLoader.Load<Picture>(FxArt.BundleName, "spark", BundlePriority.Kept), "Sparkle").Untouchable().At(Anchor.TopRight, 4, 4).Size(46, 46);
        imgIcon = this.AddImage(null, "Icon").Untouchable().Fill(new Rect((1 - IconShare) / 2, (1 - IconShare) / 2, IconShare, IconShare));
        imgIcon.KeepsShape = true;
        imgPartsClass = this.AddLabel("", Styles.Heading with { Size = 22, Outline = 2.5f }, Anchor.Left).At(Anchor.BottomLeft, LetterX, LetterY).Size(26, 26);
    }

    private void Show(Picture? panel, Picture? icon) => (imgPanel.Picture, imgIcon.Picture) = (panel, icon);

    private void ShowClass(int grade)
    {
        var known = Math.Clamp(grade, 0, classes.Length - 1);
        imgPartsClass.Shown(!IsSmall).Tint(colours[known]);
        imgPartsClass.Text = classes[known];
    }
}
