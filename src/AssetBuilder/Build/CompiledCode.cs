using System.Reflection;
using System.Reflection.Metadata;
using System.Security.Cryptography;

namespace GameLib.AssetBuilder.Build;

/// <summary>Compares the source files with what the compiler read, as they may have been edited since.</summary>
public static class CompiledCode
{
    /// <summary>
    /// The source files of an assembly that have changed since it was compiled. <paramref name="read"/> returns a file's present content,
    /// or null for files that don't matter.
    /// </summary>
    public static IEnumerable<string> Changed(Assembly assembly, Func<string, byte[]?> read)
    {
        using var symbols = MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(Path.ChangeExtension(assembly.Location, ".pdb")));
        var reader = symbols.GetMetadataReader();
        return
        [
            .. from handle in reader.Documents
               let document = reader.GetDocument(handle)
               let file = reader.GetString(document.Name)
               where read(file) is { } now && !SHA256.HashData(now).AsSpan().SequenceEqual(reader.GetBlobBytes(document.Hash))
               select file,
        ];
    }
}
