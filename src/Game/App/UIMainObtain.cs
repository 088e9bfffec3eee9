namespace GameLib;

/// <summary>Shows what has been won and hands it to the player. Empty as yet.</summary>
public sealed class UIMainObtain : SharedWindow
{
    /// <summary>Closes it as its button does.</summary>
    public void OnExit() => ForceExit();
}
