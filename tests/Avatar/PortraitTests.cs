namespace GameLib.Tests;

public sealed class PortraitTests : GameFixture
{
    private static readonly SAvatarInfo luna = new() { nick = "루나", sex = "f", h = 20200201, exp = 10 };

    /// <summary>
    /// A portrait is used again when only the player's experience has changed. A changed look, or another player with the same name, gets a
    /// new one.
    /// </summary>
    [Fact]
    public void EverybodyHasAFaceOfTheirOwn()
    {
        var face = Portray(luna);
        Assert.NotNull(face);
        Assert.Same(face, Portray(luna with { exp = 20, grade = 2 }));
        Assert.NotSame(face, Portray(luna with { h = 20200203 }));
        InstantProfileGenerator.RemoveProfile(luna.nick);
        Assert.NotSame(face, Portray(luna));
    }

    private Picture? Portray(SAvatarInfo who)
    {
        Picture? portrait = null;
        var isDone = false;
        InstantProfileGenerator.ProfileCapture(EProfileType.FaceProfile, who, picture => (portrait, isDone) = (picture, true));
        Until(() =>
        {
            // Does the renderer's part: the picture counts as drawn.
            if (InstantProfileGenerator.instance.Object.Find("Camera")!.Get<Camera>()!.Target is { IsDrawn: false } target) target.Picture.Page.DeviceTexture = new MemoryStream();
            return isDone;
        }, "the portrait");
        return portrait;
    }
}
