namespace GameLib;

/// <summary>Plays a story. It is there only while one runs.</summary>
public sealed class StoryManager : SingleComponent<StoryManager>
{
    public static new StoryManager? instance => World.Current.Find<StoryManager>();
}
