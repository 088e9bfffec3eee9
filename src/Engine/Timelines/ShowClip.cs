namespace GameLib.Engine;

/// <summary>Its target is shown during clips of this kind and hidden between them. One that lasts to the end leaves it shown.</summary>
public sealed record ShowClip : Clip
{
    internal bool Covers(float time, float length) => time >= Start && (time < End || End >= length);
}
