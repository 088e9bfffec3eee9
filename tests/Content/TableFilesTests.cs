/*
 * Writes small sources into a temporary folder, which Dispose deletes, and runs TableFiles.All
 * over it. One test checks the JSON that comes out, the other the file, line and reason of each
 * error.
 */
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Tables;

namespace GameLib.Tests;

public sealed class TableFilesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("encore-tables").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void RowsAndFieldsBecomeOneTable()
    {
        // The name gives the table and then the list, so these rows become items of shop, next to
        // the title from shop.json. Empty cells become "", 0 or false by the type of their column.
        Write("shop.items.csv", "# what is sold\n*id:int,name,price:float,open:bool\n\n1,\"a \"\"b\"\",\nc\",1.5,1\r\n2,,,\n");
        Write("shop.json", """{ "title": "가게" }""");

        var table = Assert.Single(TableFiles.All(folder));
        Assert.Equal(("game_data", "shop"), (table.Bundle, table.Name));
        Assert.Equal(
            """{"title":"가게","items":[{"id":1,"name":"a \"b\",\nc","price":1.5,"open":true},{"id":2,"name":"","price":0,"open":false}]}""",
            table.Make());
    }

    [Theory]
    [InlineData("*id:int\nx\n", 2, "id must be int")]
    [InlineData("*id:int\n1,2\n", 2, "2 cells for 1 columns")]
    [InlineData("*id:int\n\n1\n# note\n1\n", 5, "1 is there already, in line 3")]
    [InlineData("*id:int,name\n1,\"a\nb\"\n2,\"c\n", 4, "never closed")]
    [InlineData("*id:int,name\n1,a\n2,\uFFFD\uFFFD\n", 3, "UTF-8")]
    [InlineData("*id:int,next:int@a.rows\n1,2\n2,0\n3,4\n", 4, "a.rows has no 4")]
    [InlineData("*id:int,other@b.rows\n1,7\n", 2, "b.rows has no 7")]
    public void MistakesNameTheirLine(string rows, int line, string reason)
    {
        // The file is a.rows itself, so next points into its own rows: 1 may name the later 2, and
        // 0 needs no row. Blank lines, notes and breaks within quotes count as lines.
        Write("a.rows.csv", rows);
        var message = Assert.Throws<SourceException>(() => TableFiles.All(folder)).Message;
        Assert.StartsWith($"{Path.Combine(folder, "a.rows.csv")}({line}): error CONTENT: ", message);
        Assert.Contains(reason, message);
    }

    private void Write(string name, string text) => File.WriteAllText(Path.Combine(folder, name), text);
}
