namespace GameLib.App;

/// <summary>Scrolls a pattern endlessly.</summary>
public sealed class APatternMoving : Component, IUpdated
{
    private float xT, yT;

    /// <summary>The pattern; the one on the object itself unless set.</summary>
    public RawImage? mPattern { get; set; }

    /// <summary>How many repetitions of the pattern are visible.</summary>
    public float uvrectW { get; set; } = 1;

    public float uvrectH { get; set; } = 1;

    /// <summary>In repetitions a second.</summary>
    public float moveSpeed { get; set; } = 1;

    public bool isWidthLeftMoving { get; set; } = true;

    public bool isHeightDownMoving { get; set; } = true;

    public void Update()
    {
        var step = World.Clock.Delta * moveSpeed;
        xT = Wrap(xT + (isWidthLeftMoving ? step : -step));
        yT = Wrap(yT + (isHeightDownMoving ? step : -step));
        mPattern?.Part = new Rect(xT, yT, uvrectW, uvrectH);
    }

    protected override void OnShow()
    {
        mPattern ??= Object.Get<RawImage>();
        (xT, yT) = (0, 0);
    }

    private static float Wrap(float share) => share - MathF.Floor(share);
}
