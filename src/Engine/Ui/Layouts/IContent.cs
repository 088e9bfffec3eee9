namespace GameLib.Engine;

/// <summary>Knows how much room it would like to have.</summary>
public interface IContent
{
    float PreferredWidth { get; }

    /// <summary>At the present width.</summary>
    float PreferredHeight { get; }
}
