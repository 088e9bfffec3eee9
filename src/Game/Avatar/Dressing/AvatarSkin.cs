using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>
/// The bare body of an avatar and its skin colour. The outfit decides which pieces are visible; the face and socks are drawn on top.
/// </summary>
internal sealed class AvatarSkin(EAVATAR_GENDER gender)
{
    private static readonly EAVATAR_SKINBODY[] pieces = Enum.GetValues<EAVATAR_SKINBODY>();

    /// <summary>A part's mesh whose name contains one of these is skin.</summary>
    private static readonly string[] tags = ["face", "hip", "leg", "trunk", "wrist"];

    private readonly Surface[] surfaces = new Surface[pieces.Length];
    private readonly HashSet<EAVATAR_SKINBODY> hidden = [];
    private readonly Surface nothing = ResourcesLoader.GetAvatarSkin<Surface>("m_transparent") ?? new Surface("m_transparent", SurfaceLook.Hidden);
    private Surface? face, socks;

    public int Tone { get; private set; } = -1;

    /// <summary>Changes the skin tone. Unknown tones, which other players' records may contain, become the first.</summary>
    public void Use(int tone)
    {
        if (tone < 0 || tone == Tone) return;
        Tone = tone;
        foreach (var piece in pieces) surfaces[(int)piece] = Load(piece, tone) ?? Load(piece, 0) ?? new Surface("skin", SurfaceLook.Skin);
        LayOver();
    }

    /// <summary>Draws a face and socks on the skin.</summary>
    public void Wear(Surface? withFace, Surface? withSocks)
    {
        (face, socks) = (withFace, withSocks);
        LayOver();
    }

    /// <summary>Hides a piece of the body until the next complete outfit.</summary>
    public void Hide(EAVATAR_SKINBODY piece)
    {
        // Socks are only drawn on the legs, so these must stay visible.
        if (piece != EAVATAR_SKINBODY.LEG || socks == null) hidden.Add(piece);
    }

    public void ShowAll() => hidden.Clear();

    /// <summary>Sets the body's surfaces, and hides what clothes cover, so that it doesn't show through them.</summary>
    public void Cover(IReadOnlyList<Solid> body, AvatarOutfit outfit)
    {
        Span<bool> arms = stackalloc bool[3];
        Span<bool> legs = stackalloc bool[4];
        var hip = false;
        foreach (var (row, _, _) in outfit.Parts)
        {
            ReadOnlySpan<bool> onArms = [row.isWirst_1_show, row.isWirst_2_show, row.isWirst_3_show];
            ReadOnlySpan<bool> onLegs = [row.isLeg_1_show, row.isLeg_2_show, row.isLeg_3_show, row.isLeg_4_show];
            for (var i = 0; i < arms.Length; i++) arms[i] |= onArms[i];
            for (var i = 0; i < legs.Length; i++) legs[i] |= onLegs[i];
            hip |= row.isHip_show;
        }
        var legVariant = "leg_" + Math.Min(outfit.In(EAVATAR_PARTS.SHOES).Shoes_high_level, body.Count(static solid => IsPiece(solid, EAVATAR_SKINBODY.LEG)) - 1);
        foreach (var solid in body)
        {
            var piece = Array.Find(pieces, piece => IsPiece(solid, piece));
            solid.Object.IsShown = !hidden.Contains(piece) && piece switch
            {
                EAVATAR_SKINBODY.HEAD => outfit.In(EAVATAR_PARTS.FACE).partsID == 0,
                EAVATAR_SKINBODY.TRUNK => outfit.In(EAVATAR_PARTS.JACKET).partsID == 0,
                EAVATAR_SKINBODY.HIP => !hip,
                EAVATAR_SKINBODY.LEG => solid.Object.Name == legVariant,
                _ => true,
            };
            var covered = piece switch { EAVATAR_SKINBODY.ARM => arms, EAVATAR_SKINBODY.LEG => legs, _ => [] };
            for (var slot = 0; slot < solid.Surfaces.Length; slot++)
                solid.Surfaces[slot] = slot < covered.Length && covered[slot] ? nothing : surfaces[(int)piece];
        }
    }

    /// <summary>Gives the bare skin in a part's model the avatar's tone, and the shadow that hair throws on it.</summary>
    public void Colour(SceneObject part)
    {
        foreach (var mesh in part.Children)
        {
            if (mesh.Name == "shade" && mesh.Get<Solid>() is { } shade)
            {
                var skin = surfaces[(int)EAVATAR_SKINBODY.HEAD].Colour;
                shade.Surfaces[0] = shade.Surfaces[0] with { Colour = new(SkinShades.Cast(new(skin.X, skin.Y, skin.Z)), 1) };
            }
            foreach (var piece in pieces)
            {
                if (mesh.Get<Solid>() is { } solid && IsPiece(solid, piece))
                {
                    Array.Fill(solid.Surfaces, surfaces[(int)piece]);
                    mesh.IsShown = !hidden.Contains(piece);
                }
            }
        }
    }

    private static bool IsPiece(Solid solid, EAVATAR_SKINBODY piece) => solid.Object.Name.Contains(tags[(int)piece], StringComparison.OrdinalIgnoreCase);

    private Surface? Load(EAVATAR_SKINBODY piece, int tone) =>
        ResourcesLoader.GetAvatarSkin<Surface>($"m_{(gender == EAVATAR_GENDER.MALE ? 'm' : 'f')}_{tags[(int)piece]}_{tone}");

    private void LayOver()
    {
        Lay(EAVATAR_SKINBODY.HEAD, face);
        Lay(EAVATAR_SKINBODY.LEG, socks);
    }

    private void Lay(EAVATAR_SKINBODY piece, Surface? over)
    {
        ref var surface = ref surfaces[(int)piece];
        if (surface != null)
            surface = surface with { Detail = over?.Texture, UsesDetail = over != null, Columns = over?.Columns ?? 1, Rows = over?.Rows ?? 1 };
    }
}
