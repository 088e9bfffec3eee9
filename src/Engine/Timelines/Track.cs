namespace GameLib.Engine;

/// <summary>Clips that act on whatever is bound to the track's name. Several tracks may have the same name.</summary>
public sealed record Track(string Name, params Clip[] Clips)
{
    /// <summary>The name of the tracks that hold sounds.</summary>
    public const string Audio = "Audio Track";
}
