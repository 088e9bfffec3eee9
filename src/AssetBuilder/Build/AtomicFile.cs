using GameLib.Engine;

namespace GameLib.AssetBuilder.Build;

internal static class AtomicFile
{
    /// <summary>Replaces the file as a whole. Even after a crash, or while this runs, readers find either the old content or the new one.</summary>
    public static void Write(string path, byte[] content)
    {
        var news = $"{path}.{Environment.ProcessId}";
        File.WriteAllBytes(news, content);
        NewFile.Replace(path, news);
    }
}
