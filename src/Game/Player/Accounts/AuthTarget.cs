namespace GameLib;

public enum AuthTarget
{
    None,
    Google,
    Apple,
    Guest,
}
