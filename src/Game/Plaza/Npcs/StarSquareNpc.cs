/*
 * Stands a character at a fixed x of one stretch and keeps its avatar frame in a child object that
 * is turned to the viewer. Attaching builds that frame, so dressing, animating and asking for the
 * plate's place work only once the component is on an object.
 */
using System.Numerics;
using GameLib.Avatar;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>A game character, who stays at one place of the street for the whole visit.</summary>
public sealed class StarSquareNpc(EStarSquareNpcType type, int section, float x) : Component
{
    private AvatarSetupFrame frame = null!;

    public EStarSquareNpcType Type => type;

    public int Section => section;

    public float X => x;

    /// <summary>The size, compared to players.</summary>
    public float Scale { get; init; } = 1;

    public Vector3 PlatePlace => StreetPlate.Above(frame);

    public void Dress<T>(SAvatarInfo record) where T : MainController, new()
    {
        frame.SetAsync<T>(record, "AVATAR");
        // Has to follow SetAsync, and counts on the avatar and its shadow being there as soon as
        // that call returns.
        frame.avatar_!.Object.Get<AvatarShadow>()!.Lean = StreetScenery.FloorLean;
    }

    public void PlayAnimation() => frame.PlayOnceAnim();

    protected override void OnAttach()
    {
        Object.LocalPosition = new Vector3(x, 0.1f, 1);
        frame = new SceneObject("Npc", Object)
        {
            LocalScale = new Vector3(StarSquareAvatarState.Size * Scale),
            LocalTurn = MAvatar.Turned(StarSquarePlayerAvatar.ToViewer),
        }.Add<AvatarSetupFrame>();
    }
}
