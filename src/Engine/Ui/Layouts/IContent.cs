namespace GameLib.Engine;

/// <summary>Knows how much room it would like to have.</summary>
public interface IContent
{
    float PreferredWidth { get; }

    /// <summary>How high the content would like to be at its present width.</summary>
    float PreferredHeight { get; }
}
