/*
 * OnStart puts up the first picture, and Update moves on by one once more than FrameSeconds have
 * passed. After a long frame it still advances by only one.
 */
namespace GameLib.Avatar;

/// <summary>Shows pictures on an image one after another, as a flip-book does.</summary>
public sealed class AAvatarGradeAnim : Component, IUpdated
{
    private const double FrameSeconds = 0.1;

    private Image animImage = null!;
    private int animFrame;
    private double lastChange;

    /// <summary>
    /// Needs at least one entry, as an empty array fails at index 0.
    /// </summary>
    public required Picture?[] animSprite { get; init; }

    public void Update()
    {
        if (World.Clock.Time - lastChange <= FrameSeconds) return;
        lastChange = World.Clock.Time;
        animFrame = (animFrame + 1) % animSprite.Length;
        animImage.Picture = animSprite[animFrame];
    }

    protected override void OnStart()
    {
        animImage = Object.Get<Image>()!;
        animImage.Picture = animSprite[0];
        lastChange = World.Clock.Time;
    }
}
