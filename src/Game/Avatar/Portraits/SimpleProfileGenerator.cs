using System.Globalization;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>A small picture of a player out of ready-made ones: shoulders, face, top, hair and glasses.</summary>
public sealed class SimpleProfileGenerator : UiPart
{
    private Image imgBody = null!, imgFace = null!, imgTop = null!, imgHair = null!, imgAccGlass = null!;

    /// <summary>The set that the last avatar wore.</summary>
    public SAvatarParts avatarParts { get; private set; }

    public void Init()
    {
        foreach (var image in (ReadOnlySpan<Image>)[imgBody, imgFace, imgTop, imgHair, imgAccGlass])
        {
            image.Picture = null;
            image.Object.IsShown = false;
        }
    }

    public void SetProfile(SAvatarInfo info)
    {
        Init();
        avatarParts = AvatarDataTable.GetAvatarParts(info.t);
        Show(imgBody, "body_{0}_{1}".With(info.isMale ? "m" : "f", info.k));
        Show(imgTop, "{0}_top".With(avatarParts.isJacket ? info.t : OrDefault(info.j, EAVATAR_PARTS.JACKET)));
        if (!avatarParts.isHair || !avatarParts.isFace) Show(imgFace, "{0}_{1}".With(OrDefault(info.f, EAVATAR_PARTS.FACE), info.k));
        Show(imgHair, Name(avatarParts.isHair ? info.t : OrDefault(info.h, EAVATAR_PARTS.HAIR)));
        if (info.u > 0) Show(imgAccGlass, Name(info.u));

        int OrDefault(int part, EAVATAR_PARTS place) => part > 0 ? part : AvatarDataTable.GetDefaultParts(info.isMale, place);
    }

    protected override void Build()
    {
        (imgBody, imgFace, imgTop, imgHair, imgAccGlass) = (Add("body"), Add("face"), Add("top"), Add("hair"), Add("glasses"));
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
