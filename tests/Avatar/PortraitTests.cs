namespace GameLib.Tests;

public sealed class PortraitTests : GameFixture
{
    private static readonly SAvatarInfo luna = new() { nick = "루나", sex = "f", h = 20200201, exp = 10 };

    /// <summary>Who has more experience looks the same; a namesake doesn't, nor does who has changed.</summary>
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
            // Stands for the renderer.
            if (InstantProfileGenerator.instance.Object.Find("Camera")!.Get<Camera>()!.Target is { IsDrawn: false } target) target.Picture.Page.DeviceTexture = new MemoryStream();
            return isDone;
        }, "the portrait");
        return portrait;
    }
}
