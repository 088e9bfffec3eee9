using System.Numerics;

namespace GameLib.Avatar;

/// <summary>A spotlight that hangs behind the dancers and swings with the music.</summary>
public sealed class StageBeam
{
    /// <summary>In metres: above the window's edge, and a little behind the avatar.</summary>
    private const float Height = 2.7f, Depth = -1.2f;

    /// <summary>In degrees to either side.</summary>
    private const float Reach = 16;

    private const double BeatsPerSwing = 8;
    private const float Rest = 0.20f, Flash = 0.24f;

    private readonly SceneObject lamp;
    private readonly DrawGroup light;
    private readonly Vector4 colour;
    private readonly float phase;

    /// <param name="lamps">What it hangs in.</param>
    /// <param name="beam">The model of the light.</param>
    /// <param name="x">In metres to the right.</param>
    /// <param name="colour">Of the light.</param>
    /// <param name="phase">How far ahead it swings, in rounds.</param>
    /// <param name="length">As a share of the model's. Where there is a floor, light that reached below it would end in a hard line.</param>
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
