/*
 * Checks which of the three keys of SourceKeys change when one source file changes. Each case
 * writes a file into a temporary folder laid out like the repository, takes the keys, writes the
 * file again and compares. The folder is made for each case and deleted by Dispose.
 */
using GameLib.AssetBuilder.Build;

namespace GameLib.Tests;

public sealed class SourceKeysTests : IDisposable
{
    private readonly string root = Directory.CreateTempSubdirectory("encore-keys").FullName;

    public void Dispose() => Directory.Delete(root, recursive: true);

    [Theory]
    [InlineData("src/AssetBuilder/Pictures/Board/Star.cs", true, false, false)]
    [InlineData("src/AssetBuilder/Sounds/Drum.cs", false, true, false)]
    [InlineData("src/AssetBuilder/Levels/Grid.cs", false, false, true)]
    [InlineData("assets/tables/a.rows.csv", false, false, true)]
    [InlineData("src/AssetBuilder/Build/Packer.cs", true, true, true)]
    [InlineData("src/Engine/Assets/Bundle.cs", true, true, true)]
    [InlineData("src/AssetBuilder/obj/Debug/Made.cs", false, false, false)]
    public void OnlyWhatDependsOnAFileIsMadeAgain(string file, bool pictures, bool sounds, bool texts)
    {
        Write("Directory.Packages.props", "");
        Write(file, "before");
        // These keys must be made between the two writes. Only the content of the one file differs
        // then, so a changed key can come from nothing else.
        var before = new SourceKeys(root);
        Write(file, "after");
        var after = new SourceKeys(root);

        Assert.Equal(
            (pictures, sounds, texts),
            (before.Pictures != after.Pictures, before.Sounds != after.Sounds, before.Texts != after.Texts));
    }

    private void Write(string name, string text)
    {
        string path = Path.Combine(root, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
