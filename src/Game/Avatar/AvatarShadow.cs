using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Avatar;

/// <summary>The soft shadow on the ground below an avatar. It follows the hips and fades as they rise.</summary>
public sealed class AvatarShadow : Component, ILateUpdated
{
    /// <summary>The height of the hips of an avatar that stands at rest, in metres.</summary>
    public const float HipHeight = 0.62f;

    private const float Width = 0.95f, Depth = 0.7f, Strength = 0.75f;

    private Solid shadow = null!;

    /// <summary>How far the shadow is tilted up towards a viewer who looks straight ahead, in degrees. This is for floors that are only painted.</summary>
    public float Lean
    {
        set => shadow.Object.GetOrAdd<AmbientParts>().initialRot_ = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(value));
    }

    public void LateUpdate()
    {
        // An avatar whose skeleton couldn't be loaded has no shadow.
        var hips = Object.Get<MAvatar>()?.GetAvatarBone("Bip01");
        shadow.Object.IsShown = hips != null;
        if (hips == null) return;
        var at = Object.ToLocal(hips.Position);
        shadow.Object.LocalPosition = new Vector3(at.X, 0.004f, at.Z);
        var leap = Math.Clamp((at.Y - HipHeight) * 1.6f, 0, 0.7f);
        shadow.Object.LocalScale = new Vector3(1 - leap);
        shadow.Tint = new Vector4(1, 1, 1, 1 - leap);
    }

    protected override void OnAttach()
    {
        var surface = new Surface("shadow", SurfaceLook.Veil)
        {
            Texture = ResourcesLoader.Load<Picture>(FxArt.BundleName, "soft", BundlePriority.Kept),
            Colour = new Vector4(0.04f, 0.01f, 0.12f, Strength),
            // Floors are rarely quite even, so the shadow is drawn slightly above.
            Pull = 0.1f,
        };
        BodyVertex Corner(float x, float z) => new()
        {
            Position = new Vector3(x * Width / 2, 0, z * Depth / 2),
            Normal = new(Vector3.UnitY),
            Uv = new(new Vector2(x + 1, z + 1) / 2),
            Extra = uint.MaxValue,
        };
        var mesh = new ModelMesh("shadow", [0], [], [Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1)], [new MeshLevel([0, 2, 1, 0, 3, 2], [new MeshRange(0, 0, 6)])]);
        shadow = Object.AddModel(new Model("Shadow", [surface], [mesh])).GetBelow<Solid>()!;
    }
}
