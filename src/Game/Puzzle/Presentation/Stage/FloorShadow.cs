using System.Numerics;

namespace GameLib;

/// <summary>The shadow on the floor under the avatar on the same object; it shrinks when the avatar jumps.</summary>
public sealed class FloorShadow : Component, ILateUpdated
{
    /// <summary>In metres: the hips of one who stands, and how far above the floor the shadow lies.</summary>
    private const float Standing = 0.655f, Lift = 0.006f;

    private MAvatar avatar = null!;
    private SceneObject? shadow;

    public void LateUpdate()
    {
        if (shadow == null || avatar.GetAvatarBone("Bip01") is not { } hips) return;
        var place = Object.ToLocal(hips.Position);
        shadow.LocalPosition = new Vector3(place.X, Lift, place.Z);
        shadow.LocalScale = new Vector3(Math.Clamp(1 - (place.Y - Standing) * 1.1f, 0.45f, 1.25f));
    }

    protected override void OnAttach()
    {
        avatar = Object.Get<MAvatar>()!;
        if (ResourcesLoader.Open("img_stage", BundlePriority.Scene)?.Load<Model>("shadow") is { } model) shadow = Object.AddModel(model);
    }
}
