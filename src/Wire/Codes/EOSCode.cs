namespace GameLib.Wire;

/// <summary>The system that a player signs in from.</summary>
public enum EOSCode
{
    None,
    Android = 29,
    iOS = 30,
    Editor = 31,
}
