namespace GameLib.Tests;

public sealed class HeartWindowTests : GameFixture
{
    /// <summary>The plaza has no hearts for a while after it has given some.</summary>
    [Theory]
    [InlineData(-1, "하트가 3개")]
    [InlineData(601, "11분 뒤")]
    public void ThePlazaPromisesOnlyWhatItHas(int rest, string promise)
    {
        PlayerInfo.Instance.starSquareNextHeartObtainTime = ANetManager.Instance.unixTimeStamp + rest;
        var window = CommonUIInstance.instance.heartBuyWindow;
        window.Show();
        List<Label> labels = [];
        window.Object.GetAllBelow(labels);
        Assert.Contains(labels, label => label.Text.Contains(promise, StringComparison.Ordinal));
    }

    /// <summary>The way there would end the play without a question.</summary>
    [Fact]
    public void NobodyGoesToThePlazaFromAPausedPlay()
    {
        var window = CommonUIInstance.instance.heartBuyWindow;
        foreach (var scale in (float[])[1, 0])
        {
            World.Clock.Scale = scale;
            window.Show();
            Assert.Equal(scale > 0, window.Object.Find("Street")!.GetBelow<Button>()!.IsInteractable);
        }
    }
}
