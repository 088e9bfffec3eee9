/*
 * Tests the pictures listed in UiPictures and the help films in HelpPictures. Name checks look
 * into allNames, a set filled once from the list. Shape checks turn a picture into a grid of
 * opacities, then compare two pixels with Step or gather the edge with Rim, while IsEmpty draws a
 * reduced copy of its own. The films are tested by working out the swipe they show, playing it on
 * a TestBoard and comparing the blocks with the last picture.
 */
using GameLib.AssetBuilder.Pictures;
using SkiaSharp;

namespace GameLib.Tests;

public class UiPictureTests
{
    /// <summary>
    /// Names carry their bundle, so the same name may occur in two bundles. Doubles within one
    /// bundle collapse in the set, which is how its count reveals them.
    /// </summary>
    private static readonly HashSet<string> allNames = [.. UiPictures.All.Select(picture => $"{picture.Bundle}/{picture.Name}")];

    /// <summary>
    /// Each row holds names separated by spaces, which may contain a number format, and the first
    /// and last number to put in, both included. Rows without numbers run once with 0, which
    /// changes nothing in names that have no placeholder.
    /// </summary>
    [Theory]
    [InlineData("img_icon", "den_obtain den_price token_price heart exp event_ticket toy_hammer yoyo glove rankoin infinite_heart friend_gift")]
    [InlineData("img_icon", "support_pack_price style_pack_price fp nick_change skin_change parts_voucher requisition design fabric_box face_box")]
    [InlineData("img_icon", "tailor_ticket vip_path_ticket master_star friend")]
    [InlineData("img_icon", "fabric_{0}", 1, 3)]
    [InlineData("img_icon", "grade_{0:00}", 1, 14)]
    [InlineData("img_icon", "mission_block_{0}", 1, 6)]
    [InlineData("img_icon", "mission_special_{0:00}", 1, 11)]
    [InlineData("img_icon", "skill_base_{0} skill_on_{0} skill_off_{0}", 1, 5)]
    [InlineData("img_icon", "panel_item_{0} panel_parts_{0}", 0, 3)]
    [InlineData("img_icon", "panel_blueprint_{0} panel_assembled_{0}", 0, 1)]
    [InlineData("img_icon", "slot_face slot_hair slot_jacket slot_pants slot_socks slot_shoes slot_set slot_hand slot_wing slot_glasses slot_hairpin slot_gloves slot_bracelet slot_ambient")]
    [InlineData("img_icon", "tex_ui_battle_grade_legend tex_ui_battle_grade_supermaster tex_ui_battle_grade_master")]
    [InlineData("img_icon", "tex_ui_battle_grade_average tex_ui_battle_grade_novice tex_ui_battle_grade_bad")]
    [InlineData("img_ui", "digit_{0}", 0, 9)]
    [InlineData("img_event_pack", "img_tab_on_event_pack_{0} img_tab_off_event_pack_{0} img_bg_event_pack_{0}", 103, 105)]
    public void PicturesThatAreLookedUpByNameExist(string bundle, string names, int from = 0, int to = 0)
    {
        // "grade_{0:00}" with 1 and 14 becomes grade_01 to grade_14. Formatting comes before
        // splitting, so a row with several names gets the same number in each of them.
        var wanted = Enumerable.Range(from, to - from + 1).SelectMany(number => string.Format(names, number).Split(' ').Select(name => $"{string.Format(bundle, number)}/{name}"));
        Assert.Empty(wanted.Except(allNames));
    }

    /// <summary>The loading screen counts them and then asks for a number up to that count.</summary>
    [Fact]
    public void LoadingDancersAreNumberedWithoutAGap()
    {
        // The search below ignores the bundle but the expected names include it, so a dancer
        // placed in another bundle fails too. A fifth dancer needs the range below to grow.
        const string prefix = "img_loading/img_loading_cha_0";
        var dancers = allNames.Where(name => name.Contains("img_loading_cha_0")).Order();
        Assert.Equal(Enumerable.Range(1, 4).Select(number => $"{prefix}{number}"), dancers);
    }

    [Fact]
    public void EveryPictureHasANameOfItsOwnShowsSomethingAndCanBeStretched()
    {
        // A repeated bundle and name makes the set smaller than the list.
        Assert.Equal(UiPictures.All.Count(), allNames.Count);
        Assert.Empty(UiPictures.All.Where(IsEmpty).Select(picture => picture.Name));
        // At least one row and one column must remain between the borders. A width of 20 with
        // borders of 10 and 10 is reported, while 9 and 10 leave one column and pass.
        Assert.Empty(UiPictures.All
            .Where(picture => picture.Border.Left + picture.Border.Right >= picture.Width || picture.Border.Top + picture.Border.Bottom >= picture.Height)
            .Select(picture => picture.Name));
    }

    /// <summary>The middle of a panel is stretched. Edges that run diagonally there would break in two.</summary>
    [Fact]
    public void PanelsAreStraightWhereTheyStretch() => Assert.Empty(
        from picture in UiPictures.All
        where picture.Border != default
        let pixels = Opacities(picture)
        let border = picture.Border
        let rows = Enumerable.Range(0, picture.Width).Max(x => Step(pixels, x, border.Top, x, picture.Height - border.Bottom - 1))
        let columns = Enumerable.Range(0, picture.Height).Max(y => Step(pixels, border.Left, y, picture.Width - border.Right - 1, y))
        where Math.Max(rows, columns) > 40
        select picture.Name);

    /// <summary>A shadow or a glow must not end in a straight line.</summary>
    [Fact]
    public void LightAndShadeEndBeforeTheirPictureDoes()
    {
        // Opacities from 37 to 219 on the edge count as a shadow that was cut; fainter ones don't
        // show enough, and stronger ones belong to the drawing. An eighth of the width is
        // tolerated: a picture 80 wide may have 10 such pixels, but not 11.
        const int largest = 200_000, soft = 36, solid = 220;
        Assert.Empty(
            from picture in UiPictures.All
            where picture.Border == default && picture.Width * picture.Height < largest
            let pixels = Opacities(picture)
            let cut = Rim(pixels).Count(static opacity => opacity is > soft and < solid)
            where cut > picture.Width / 8
            select $"{picture.Name}: {cut}");
    }

    /// <summary>
    /// On a real board, the swipe between the first two pictures leads from one to the other, and the last picture shows the moment in
    /// which the bomb has formed.
    /// </summary>
    [Theory]
    [InlineData("square")]
    [InlineData("line")]
    [InlineData("five_match")]
    [InlineData("rainbow")]
    public void HelpFilmsShowWhatTheGameDoes(string topic)
    {
        // The first character of each picture is dropped and the rest split at the slashes, so
        // every string is a row of the board and every character a cell.
        var pictures = HelpPictures.Films.Single(film => film.Topic == topic).Pictures.Select(static picture => picture[1..].Split('/')).ToArray();
        var (before, after) = (pictures[0], pictures[1]);
        // The board wants spaces between cells and a line for each row, so "ab/cd" is passed as "a
        // b" above "c d".
        using var board = new TestBoard(string.Join('\n', before.Select(static row => string.Join(' ', row.AsEnumerable()))));
        // A swipe to the side changes one row and a swipe down changes two. The first changed row
        // is therefore the one where the swipe starts, and no swipe up or left is needed.
        var row = Array.FindIndex(before, row => !after.Contains(row));
        // The signs that still agree on the left are counted, which gives the first changed
        // column.
        var column = before[row].Zip(after[row]).TakeWhile(static pair => pair.First == pair.Second).Count();
        // If the sign has moved one cell to the right, the swipe goes right, otherwise down. From
        // "abc" to "bac" in the top row this gives "0 0 >"; from "ab/cd" to "cb/ad" it gives "0 0
        // v".
        Assert.True(new Turn(board).Swipe($"{column} {row} {(before[row][column] == after[row][column + 1] ? '>' : 'v')}"));
        while (!BlockManager.instance.rentedBlocks.Any(static block => block is ICombine)) board.Step();
        // Both sides run row by row from the top left. A dot stands for a cell without a visible
        // block, so a block that is still there but hidden counts as empty.
        Assert.Equal(
            pictures[^1].SelectMany(static row => row).Select(static sign => sign == '.' ? "" : HelpPictures.BlockOf(sign)),
            from y in Enumerable.Range(0, before.Length)
            from x in Enumerable.Range(0, before[0].Length)
            select board[x, y].GetMainBlock() is { curProperty.Object.IsShown: true } block ? $"Block_{block.productID}" : "");
    }

    private static byte[,] Opacities(PictureSource picture)
    {
        using var image = picture.Render();
        using var pixels = SKBitmap.FromImage(image);
        var opacities = new byte[picture.Width, picture.Height];
        for (var x = 0; x < picture.Width; x++)
            for (var y = 0; y < picture.Height; y++) opacities[x, y] = pixels.GetPixel(x, y).Alpha;
        return opacities;
    }

    /// <summary>
    /// Opacities lie between 0 and 255, and so does the difference. With 255 at one end of the
    /// stretched part and 200 at the other it is 55, above the 40 that panels are allowed.
    /// </summary>
    private static int Step(byte[,] pixels, int x, int y, int toX, int toY) => Math.Abs(pixels[x, y] - pixels[toX, toY]);

    private static IEnumerable<byte> Rim(byte[,] pixels)
    {
        var (width, height) = (pixels.GetLength(0), pixels.GetLength(1));
        // Corner pixels come twice, once with the rows and once with the columns, so a soft corner
        // weighs double in the count.
        return Enumerable.Range(0, width).SelectMany(x => (byte[])[pixels[x, 0], pixels[x, height - 1]])
            .Concat(Enumerable.Range(0, height).SelectMany(y => (byte[])[pixels[0, y], pixels[width - 1, y]]));
    }

    /// <summary>Looks at a small copy, since the stages are large.</summary>
    private static bool IsEmpty(PictureSource picture)
    {
        const int part = 8;
        // The extra pixel takes in the remainder of the division and keeps tiny pictures from
        // getting a size of 0: a width of 20 gives 3 pixels, which stand for 24.
        using var small = new SKBitmap(picture.Width / part + 1, picture.Height / part + 1);
        using var canvas = new SKCanvas(small);
        canvas.Scale(1f / part);
        picture.Draw(canvas);
        // A trace of opacity below 8 out of 255 still counts as nothing drawn.
        return small.Pixels.All(pixel => pixel.Alpha < 8);
    }
}
