/*
 * Checks the tens digit, metal border and stars of a level badge: 399 has bronze with three stars,
 * and 400 starts silver with none.
 */
namespace GameLib.Tests;

public sealed class LevelBadgeTests : PuzzleScreen
{
    [Theory]
    [InlineData(7, "tens_0 border_bronze")]
    [InlineData(399, "tens_9 border_bronze star_bronze star_bronze star_bronze")]
    [InlineData(400, "tens_0 border_silver")]
    [InlineData(599, "tens_9 border_silver star_silver")]
    [InlineData(1205, "tens_0 border_gold star_gold star_gold star_gold")]
    public void MetalAndStarsCountTheHundreds(int level, string look)
    {
        var badge = new SceneObject("Canvas").Add<Canvas>().AddPart(new LevelBadge_UI());
        // Dresses the badge for another level first, so that leftovers would show.
        badge.Set(512);
        badge.Set(level);
        Assert.Equal(look.Split(' ').Select(static part => $"level_{part}"), Seen(badge));
        Assert.Equal([$"{level}"], Texts(badge));
    }
}
