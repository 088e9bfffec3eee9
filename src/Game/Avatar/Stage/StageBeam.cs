using System.Numerics;

namespace GameLib.Avatar;

/// <summary>A spotlight that hangs behind the dancers and swings with the music.</summary>
public sealed class StageBeam
{
    /// <summary>The height of the lamp in metres, above the window's edge.</summary>
    private const float Height = 2.7f;

    /// <summary>The lamp's place in metres, a little behind the avatar.</summary>
    private const float Depth = -1.2f;

    /// <summary>How far the beam swings to either side, in degrees.</summary>
    private const float Reach = 16;

    private const double BeatsPerSwing = 8;
    private const float Rest = 0.20f, Flash = 0.24f;

    private readonly SceneObject lamp;
    private readonly DrawGroup light;
    private readonly Vector4 colour;
    private readonly float phase;

    /// <param name="lamps">The object in which the beam hangs.</param>
    /// <param name="beam">The model of the light.</param>
    /// <param name="x">How far to the right it hangs, in metres.</param>
    /// <param name="colour">The colour of the light.</param>
    /// <param name="phase">How far ahead it swings, in rounds.</param>
    /// <param name="length">
    /// The length of the beam, as a share of the model's. Where there is a floor, light that reached below it would end in a hard line.
    /// </param>
    public StageBeam(SceneObject lamps, Model beam, float x, Vector4 colour, float phase, float length = 1)
    {
        (this.colour, this.phase) = (colour, phase);
        lamp = new SceneObject("Lamp", lamps) { LocalPosition = new Vector3(x, Height, Depth), LocalScale = new Vector3(1, length, 1) };
        light = lamp.Add<DrawGroup>();
        lamp.AddModel(beam);
    }

    public void Swing(double beat, float hit)
    {
        lamp.Angle = Reach * (float)Math.Sin((beat / BeatsPerSwing + phase) * Math.Tau);
        light.Tint = colour with { W = Rest + Flash * hit };
    }
}
