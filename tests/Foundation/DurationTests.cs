/*
 * Checks how remaining time is put into words. TimeLeft.Rounded names the largest unit that is
 * left, with seconds rounded up to minutes before: five seconds short of a day is still one day,
 * but 22 hours and 50 minutes are 22 hours.
 */
namespace GameLib.Tests;

public sealed class DurationTests
{
    /// <summary>
    /// Leading units of zero go together with their words, a zero after a counted unit stays, and
    /// the last unit is told even when it is 0.
    /// </summary>
    [Theory]
    [InlineData("{0}일 {1}시간 {2}분 남음", 2, 0, 5, "2일 0시간 5분 남음")]
    [InlineData("{0}일 {1}시간 {2}분 남음", 0, 6, 0, "6시간 0분 남음")]
    [InlineData("剩余{0}天{1}小时{2}分", 0, 0, 5, "剩余5分")]
    [InlineData("{0}d {1}h {2}m", 0, 0, 0, "0m")]
    public void BeginsWithTheFirstUnitThatCounts(string text, int days, int hours, int minutes, string told) =>
        Assert.Equal(told, text.WithDuration(days, hours, minutes));

    /// <summary>Who has just got thirty days sees thirty.</summary>
    [Theory]
    [InlineData(30 * 86400 - 5, "DAY", 30)]
    [InlineData(86400 - 5, "DAY", 1)]
    [InlineData(22 * 3600 + 3000, "HOUR", 22)]
    [InlineData(20, "MINUTE", 1)]
    public void OneUnitTellsWhatIsLeft(int seconds, string unit, int count) =>
        Assert.Equal((unit, count), TimeLeft.Rounded(TimeSpan.FromSeconds(seconds)));

    /// <summary>
    /// The text argument is no unit, so only the zero days vanish.
    /// </summary>
    [Fact]
    public void WordsBeforeItStay() => Assert.Equal("사유: 욕설\n남은 기간: 6시간", "사유: {0}\n남은 기간: {1}일 {2}시간".WithDuration("욕설", 0, 6));
}
