namespace GameLib.App;

/// <summary>Shows one picture after another, over and over. It stops when two pictures in a row are the same.</summary>
public abstract class FlipBook : Component, IUpdated
{
    private int animCount_;
    private float left;
    private bool isTurning = true;

    /// <summary>How long each picture stays, in seconds.</summary>
    public float delay { get; set; }

    public Picture[] animSprite { get; set; } = [];

    protected abstract Picture? Shown { get; set; }

    public void Update()
    {
        if (!isTurning || animSprite.Length == 0 || (left -= World.Clock.Delta) > 0) return;
        var seen = Shown;
        animCount_ = (animCount_ + 1) % animSprite.Length;
        Shown = animSprite[animCount_];
        left += delay;
        isTurning = Shown != seen;
    }

    protected override void OnStart() => left = delay;
}
