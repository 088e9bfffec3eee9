using System.Globalization;

namespace GameLib;

/// <summary>A small picture of a player out of ready-made ones: the face, the hair over it and the glasses.</summary>
public sealed class SimpleProfileGenerator : UiPart
{
    private Image imgFace = null!, imgHair = null!, imgAccGlass = null!;

    /// <summary>The set that the last avatar wore.</summary>
    public SAvatarParts avatarParts { get; private set; }

    public void Init()
    {
        foreach (var image in (ReadOnlySpan<Image>)[imgFace, imgHair, imgAccGlass])
        {
            image.Picture = null;
            image.Object.IsShown = false;
        }
    }

    public void SetProfile(SAvatarInfo info)
    {
        Init();
        avatarParts = AvatarDataTable.GetAvatarParts(info.t);
        if (!avatarParts.isHair || !avatarParts.isFace) Show(imgFace, "{0}_{1}".With(OrDefault(info.f, EAVATAR_PARTS.FACE), info.k));
        Show(imgHair, Name(avatarParts.isHair ? info.t : OrDefault(info.h, EAVATAR_PARTS.HAIR)));
        if (info.u > 0) Show(imgAccGlass, Name(info.u));

        int OrDefault(int part, EAVATAR_PARTS place) => part > 0 ? part : AvatarDataTable.GetDefaultParts(info.isMale, place);
    }

    protected override void Build()
    {
        (imgFace, imgHair, imgAccGlass) = (Add("face"), Add("hair"), Add("glasses"));
        Init();

        Image Add(string name) => this.AddImage((Picture?)null, name).Fill().Untouchable();
    }

    private static string Name(int part) => part.ToString(CultureInfo.InvariantCulture);

    private static void Show(Image image, string icon)
    {
        image.Picture = ResourcesLoader.GetProfileIcon(icon);
        image.Object.IsShown = image.Picture != null;
    }
}
