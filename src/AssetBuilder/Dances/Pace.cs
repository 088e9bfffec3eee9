namespace GameLib.AssetBuilder.Dances;

/// <summary>How a part of the body moves.</summary>
/// <param name="Length">How long a move takes, in beats.</param>
/// <param name="Late">How much after the beat it arrives: hips lead, the head lags.</param>
/// <param name="WindUp">How far it first goes the other way.</param>
/// <param name="Overshoot">How far it goes beyond its end before it settles.</param>
public readonly record struct Pace(float Length, float Late, float WindUp, float Overshoot)
{
    public static readonly Pace
        Hips = new(0.80f, -0.07f, 0.05f, 0.12f),
        Chest = new(0.76f, 0, 0.08f, 0.15f),
        Head = new(0.74f, 0.12f, 0.04f, 0.20f),
        Arm = new(0.70f, 0.03f, 0.13f, 0.12f),
        Foot = new(0.46f, 0, 0, 0),
        Pop = new(0.30f, 0.05f, 0, 0.30f),
        Groove = new(1, 0, 0, 0),
        Face = new(0.01f, -0.12f, 0, 0);

    /// <summary>For an accent: it comes without a wind-up, but takes long enough to be seen, and springs a little at its end.</summary>
    public Pace Sharp => this with { Length = Length * 0.55f + 0.25f, WindUp = 0, Overshoot = Overshoot + 0.05f };

    /// <summary>Flows without an accent.</summary>
    public Pace Flowing => this with { Length = Length * 2.2f, WindUp = 0, Overshoot = Overshoot * 0.4f };
}
