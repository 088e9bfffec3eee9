using System.Numerics;

namespace GameLib;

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

    public StageBeam(SceneObject lamps, Model beam, float x, Vector4 colour, float phase)
    {
        (this.colour, this.phase) = (colour, phase);
        lamp = new SceneObject("Lamp", lamps) { LocalPosition = new Vector3(x, Height, Depth) };
        light = lamp.Add<DrawGroup>();
        lamp.AddModel(beam);
    }

    public void Swing(double beat, float hit)
    {
        lamp.Angle = Reach * (float)Math.Sin((beat / BeatsPerSwing + phase) * Math.Tau);
        light.Tint = colour with { W = Rest + Flash * hit };
    }
}
