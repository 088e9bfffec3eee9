using System.Numerics;
using GameLib.AssetBuilder.Build;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Writes the two figures that clothes are put on, and the tones of their skin.</summary>
internal static class BodyWriting
{
    /// <summary>The tones of skin: light, warm and deep.</summary>
    public static readonly Vector3[] Tones = [Colours.Of(0xFFE0CF), Colours.Of(0xF3C29E), Colours.Of(0xB97A55)];

    private const string LegShadeName = "leg_shade_";

    /// <summary>How far the first section of an arm reaches from the shoulder. Short sleeves cover it, long ones also the second.</summary>
    private const float UpperArm = 0.085f;

    /// <summary>The heights at which the sections of a leg end. Skirts end below the first one, tall boots cover the last two, and low ones the last.</summary>
    private static readonly float[] legs = [0.565f, 0.268f, 0.125f];

    public static void AddBody(this BundleWriter bundle, Physique physique)
    {
        var name = "avatar_" + physique.Letter;
        var foot = BareBody.Legs(physique).Finish();
        ModelMesh[] meshes =
        [
            MeshMaking.Make("face", [0], [new(HeadShape.Make(physique).Finish())]),
            MeshMaking.Make("hip", [0], [new(BareBody.Hip(physique).Finish())]),
            MeshMaking.Make("trunk", [0], [new(BareBody.Trunk(physique).Finish())]),
            MeshMaking.Make("leg_0", [0, 0, 0, 0], [new(foot) { Slot = LegSection }]),
            MeshMaking.Make("leg_1", [0, 0, 0, 0], [new(foot) { Slot = LegSection }]),
            MeshMaking.Make("wrist", [0, 0, 0], [new(BareBody.Arms(physique).Finish()) { Slot = ArmSection }, .. Hands(physique)]),
        ];
        bundle.AddModel(name, new Model(name, [new Surface("skin", SurfaceLook.Skin) { Colour = new(Tones[0], 1) }], meshes));
    }

    public static void AddSkins(this BundleWriter bundle)
    {
        for (var tone = 0; tone < Tones.Length; tone++)
        {
            var shade = LegShade.On(Tones[tone]);
            bundle.AddTexture(LegShadeName + tone, shade.Width, shade.Height, shade.ToBytes());
        }
        foreach (var sex in "mf")
        {
            foreach (var body in (ReadOnlySpan<string>)["face", "hip", "leg", "trunk", "wrist"])
            {
                for (var tone = 0; tone < Tones.Length; tone++)
                    Add(new Surface($"m_{sex}_{body}_{tone}", SurfaceLook.Skin) { Colour = new(Tones[tone], 1), TextureName = body == "leg" ? LegShadeName + tone : "" });
            }
        }
        Add(new Surface("m_transparent", SurfaceLook.Hidden));

        void Add(Surface surface) => bundle.AddSurface(surface.Name, surface);
    }

    public static int ArmSection(Vector3 place) => Cloth.AlongSleeve(Fields.OnLeft(place)) < UpperArm ? 0 : 1;

    public static int LegSection(Vector3 place) => legs.Count(height => place.Y < height);

    private static IEnumerable<Layer> Hands(Physique physique)
    {
        foreach (var shape in Enum.GetValues<HandShape>())
        {
            var left = Hand.Make("hand", physique, shape);
            var right = left.Mirrored("hand_r");
            yield return new(left.Finish(), BodySwitch.LeftHand, (int)shape) { Slot = static _ => 2 };
            yield return new(right.Finish(), BodySwitch.RightHand, (int)shape) { Slot = static _ => 2 };
        }
    }
}
