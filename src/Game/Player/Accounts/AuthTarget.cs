namespace GameLib;

/// <summary>The kinds of account that a player can sign in with.</summary>
public enum AuthTarget
{
    None,
    Google,
    Apple,
    Guest,
}
