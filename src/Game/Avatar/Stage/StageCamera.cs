using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Avatar;

/// <summary>
/// The camera of a play's scenery. It keeps the player's avatar in the same part of the window, moves closer for great moments and otherwise
/// drifts slightly.
/// </summary>
public sealed class StageCamera : Component, ILateUpdated
{
    /// <summary>In metres and degrees. The sceneries are built for these values.</summary>
    private const float Height = 0.85f, Distance = 4.6f, Field = 31;

    /// <summary>The avatar's offset to the left of the centre: a share of the window's width plus a share of its height.</summary>
    private const float ByWidth = 0.2f, ByHeight = 0.233f;

    /// <summary>
    /// Where the middle of each scenery is, in metres to the right of the avatar. In wide windows the camera stands farther to the right,
    /// but the scenery is still drawn as seen from here, so that it reaches both edges.
    /// </summary>
    private const float Middle = 1.5f;

    /// <summary>The ratio of width to height up to which a scenery fills the window. In wider windows its picture is enlarged.</summary>
    private const float Widest = 2.4f;

    /// <summary>
    /// A point right above the avatar's head. When the camera moves closer to it, the head stays where it is in the window, and doesn't rise
    /// behind the score.
    /// </summary>
    private static readonly Vector3 head = new(0, 1.45f, 0);

    /// <summary>The avatar's chest, which the camera moves closer to at the end of a play.</summary>
    private static readonly Vector3 chest = new(0, 0.72f, 0);

    /// <summary>How fast the camera shakes after a blow, in swings a second.</summary>
    private const float Blows = 12;

    /// <summary>How long <see cref="Punch"/> takes to move closer.</summary>
    private const float StrikeSeconds = 0.1f;

    /// <summary>The paths of the drift, and the seconds that one round takes.</summary>
    private static readonly (Vector3 Reach, float Seconds)[] walks =
        [(new(0.10f, 0.02f, 0), 22), (new(0.03f, 0.06f, -0.15f), 26), (new(-0.12f, 0, -0.08f), 30), (new(0.06f, -0.04f, -0.20f), 24), (default, 20)];

    private Camera camera = null!;
    private CameraShake blow = null!;
    private Vector3 reach, goal = head;
    private float phase, nearness = 1, turnSeconds = walks[0].Seconds;

    /// <summary>The light on the avatars. Its rims follow the beat.</summary>
    public FigureLight Light { get; set; } = FigureLight.Studio;

    /// <summary>The scenery's still part, behind everything that moves.</summary>
    public StageBackdrop Backdrop { get; private set; } = null!;

    /// <summary>The number of the path that the camera drifts along, from 1.</summary>
    public int Walk { get; set; } = 1;

    /// <summary>Whether the feet, with the names below them, stay where they are in the window, in place of the head. Then it only drifts to the sides.</summary>
    public bool KeepsFeet { get; set; }

    /// <summary>How far the middle of the window is to the right of the avatar, in metres.</summary>
    public float Side => (ByWidth * camera.PixelArea.Width / camera.PixelArea.Height + ByHeight) * 2 * Distance * MathF.Tan(Field * MathF.PI / 360);

    /// <summary>Places the camera close to the avatar at once, before it moves back to show the scenery.</summary>
    /// <param name="at">The share of the whole distance.</param>
    public void Begin(float at) => (nearness, goal) = (at, KeepsFeet ? Vector3.Zero : head);

    /// <summary>Moves back to show the whole scenery.</summary>
    public void ShowIntro() => Go(goal, 1, 2.2f, Ease.InOutSine);

    /// <summary>Moves closer, as for the end of a play, or back, and stays there.</summary>
    /// <param name="to">The share of the whole distance at which it ends.</param>
    public void Approach(float to) => Go(chest, to, 0.9f, Ease.OutCubic);

    /// <summary>Moves closer and back quickly.</summary>
    public void Punch(float depth, float seconds) => Go(head, 1 - depth, StrikeSeconds, Ease.OutQuad).OnEnd(() => Go(head, 1, seconds, Ease.OutCubic));

    /// <summary>Shakes the camera, as a blow would.</summary>
    public void Shake(float strength, float seconds) => blow.Play(new Vector2(0, -strength), Blows, seconds);

    public void LateUpdate()
    {
        var (walk, seconds) = walks[Math.Clamp(Walk, 1, walks.Length) - 1];
        var share = MathF.Min(1, World.Clock.Delta);
        reach += ((KeepsFeet ? walk * Vector3.UnitX : walk) - reach) * share;
        turnSeconds += (seconds - turnSeconds) * share;
        phase = (phase + World.Clock.Delta / turnSeconds) % 1;
        var (size, side) = (camera.PixelArea.Size, Side);
        var wandering = reach * new Vector3(MathF.Sin(phase * MathF.Tau), MathF.Sin(phase * MathF.Tau * 2), (1 - MathF.Cos(phase * MathF.Tau)) / 2);
        Object.LocalPosition = Vector3.Lerp(goal, new Vector3(side, Height, Distance), nearness) + wandering;
        camera.Light = Light.OnBeat(World.Single<MusicBeat>().Hit);
        Backdrop.Zoom = MathF.Max(1, size.X / size.Y / Widest);
        // The enlarged picture loses its sky, not its floor.
        Backdrop.Pan = new Vector2(0, Backdrop.Zoom - 1);
        Backdrop.Follow(camera, Distance, MathF.Min(0, Middle - side) * nearness);
    }

    protected override void OnWake()
    {
        Backdrop = Object.Add(new StageBackdrop { Depth = -3 });
        camera = Object.Add(new Camera { Layers = PuzzleLayers.Place, Depth = -2, FieldOfView = Field });
        blow = Object.Add<CameraShake>();
    }

    /// <summary>Moves the camera from wherever it is to another place.</summary>
    private Tween Go(Vector3 towards, float to, float seconds, Ease ease)
    {
        Object.CancelTweens();
        return Object.Vary(new Vector4(goal, nearness), new Vector4(towards, to), seconds, at => (goal, nearness) = (new Vector3(at.X, at.Y, at.Z), at.W)).Ease(ease);
    }
}
