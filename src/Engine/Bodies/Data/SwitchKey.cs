namespace GameLib.Engine;

/// <summary>Sets a switch of the body from a frame on, such as an <see cref="Expression"/> or a <see cref="HandShape"/>.</summary>
public readonly record struct SwitchKey(float Frame, BodySwitch Switch, ushort Value)
{
    public SwitchKey(float frame, Expression face) : this(frame, BodySwitch.Face, (ushort)face)
    {
    }

    public SwitchKey(float frame, BodySwitch hand, HandShape shape) : this(frame, hand, (ushort)shape)
    {
    }
}
