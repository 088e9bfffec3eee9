namespace GameLib.Engine;

/// <summary>Shows its target while it lasts; between clips of this kind the target is hidden. A clip that lasts to the end leaves it shown.</summary>
public sealed record ShowClip : Clip
{
    internal bool Covers(float time, float length) => time >= Start && (time < End || End >= length);
}
