using System.Globalization;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>A small picture of a player out of ready-made ones: shoulders, face, top, hair and glasses.</summary>
public sealed class SimpleProfileGenerator : UiPart
{
    private Image imgBody = null!, imgFace = null!, imgTop = null!, imgHair = null!, imgAccGlass = null!;
    private int request;

    /// <summary>Whether a camera photographs it, which waits for all pictures by itself.</summary>
    public bool IsPhotographed { get; init; }

    private ReadOnlySpan<Image> Layers => (Image[])[imgBody, imgFace, imgTop, imgHair, imgAccGlass];

    /// <summary>The set that the last avatar wore.</summary>
    public SAvatarParts avatarParts { get; private set; }

    public void Init()
    {
        request++;
        foreach (var image in Layers)
        {
            image.Picture = null;
            image.Object.IsShown = false;
        }
    }

    public void SetProfile(SAvatarInfo info)
    {
        Init();
        avatarParts = AvatarDataTable.GetAvatarParts(info.t);
        Set(imgBody, $"body_{(info.isMale ? 'm' : 'f')}_{info.k}");
        Set(imgTop, $"{(avatarParts.isJacket ? info.t : OrDefault(info.j, EAVATAR_PARTS.JACKET))}_top");
        if (!avatarParts.isHair || !avatarParts.isFace) Set(imgFace, $"{OrDefault(info.f, EAVATAR_PARTS.FACE)}_{info.k}");
        Set(imgHair, Name(avatarParts.isHair ? info.t : OrDefault(info.h, EAVATAR_PARTS.HAIR)));
        if (info.u > 0) Set(imgAccGlass, Name(info.u));
        if (IsPhotographed) Appear();
        else ShowTogether();

        int OrDefault(int part, EAVATAR_PARTS place) => part > 0 ? part : AvatarDataTable.GetDefaultParts(info.isMale, place);
    }

    protected override void Build()
    {
        imgBody = Add("body");
        imgFace = Add("face");
        imgTop = Add("top");
        imgHair = Add("hair");
        imgAccGlass = Add("glasses");
        Init();

        Image Add(string name) => this.AddImage((Picture?)null, name).Fill().Untouchable();
    }

    /// <summary>
    /// Shows all layers at once, when they are ready. They come from several pages of pictures; one after another they would show a bald
    /// head on bare shoulders.
    /// </summary>
    private void ShowTogether()
    {
        var asked = request;
        World.Single<Uploads>().Prepare([.. Layers.ToArray().Select(static layer => layer.Picture).OfType<Picture>()], () =>
        {
            if (IsAlive && asked == request) Appear();
        });
    }

    private void Appear()
    {
        foreach (var image in Layers) image.Object.IsShown = image.Picture != null;
    }

    private static string Name(int part) => part.ToString(CultureInfo.InvariantCulture);

    private static void Set(Image image, string icon) => image.Picture = ResourcesLoader.GetProfileIcon(icon);
}
