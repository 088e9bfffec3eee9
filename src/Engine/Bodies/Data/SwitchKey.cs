namespace GameLib.Engine;

/// <summary>From a time on, in frames, a switch of the body stands at a value: an <see cref="Expression"/> or a <see cref="HandShape"/>.</summary>
public readonly record struct SwitchKey(float Frame, BodySwitch Switch, ushort Value)
{
    public SwitchKey(float frame, Expression face) : this(frame, BodySwitch.Face, (ushort)face)
    {
    }

    public SwitchKey(float frame, BodySwitch hand, HandShape shape) : this(frame, hand, (ushort)shape)
    {
    }
}
