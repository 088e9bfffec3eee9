using System.Numerics;

namespace GameLib;

/// <summary>A spotlight that hangs above the picture and swings with the music.</summary>
public sealed class StageBeam
{
    private const float Length = 11, Width = 4.2f;

    /// <summary>In degrees to either side.</summary>
    private const float Reach = 16;

    private const double BeatsPerSwing = 8;
    private const float Rest = 0.22f, Flash = 0.22f;

    private readonly SceneObject lamp;
    private readonly Sprite light;
    private readonly Vector4 colour;
    private readonly float side, phase;

    /// <param name="side">Where it hangs, from -0.5 on the left to 0.5 on the right.</param>
    public StageBeam(SceneObject stage, Picture? picture, float side, Vector4 colour, float phase)
    {
        (this.side, this.colour, this.phase) = (side, colour, phase);
        lamp = new SceneObject("Lamp", stage);
        light = new SceneObject("Beam", lamp).Add(new Sprite { Picture = picture, Size = new Vector2(Width, Length), Material = new Material { Blend = Blend.Add } });
        light.Object.LocalPosition = new Vector3(0, -Length / 2, 0);
    }

    public void Swing(double beat, float hit, Rect seen)
    {
        lamp.LocalPosition = new Vector3(side * seen.Width, seen.Height / 2 + 0.3f, 0);
        lamp.Angle = Reach * (float)Math.Sin((beat / BeatsPerSwing + phase) * Math.Tau);
        light.Tint = colour with { W = Rest + Flash * hit };
    }
}
