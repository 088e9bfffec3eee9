namespace GameLib.Puzzle;

/// <summary>Has a colour and takes part in colour matches.</summary>
public interface IMatch
{
    EMatchType MatchType();
}
