using GameLib.Engine;

namespace GameLib.AssetBuilder.Build;

internal static class AtomicFile
{
    /// <summary>Whoever reads the file meanwhile, or after a crash, finds the old content or the new one whole.</summary>
    public static void Write(string path, byte[] content)
    {
        var news = $"{path}.{Environment.ProcessId}";
        File.WriteAllBytes(news, content);
        NewFile.Replace(path, news);
    }
}
