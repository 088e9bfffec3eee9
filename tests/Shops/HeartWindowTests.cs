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
}
