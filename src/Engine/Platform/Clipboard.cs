namespace GameLib.Engine;

/// <summary>The system's clipboard, once a window has connected it; until then one of the world's own.</summary>
public sealed class Clipboard
{
    private string own = "";

    public Func<string>? Read { get; set; }

    public Action<string>? Write { get; set; }

    public string Text
    {
        get => Read?.Invoke() ?? own;
        set
        {
            own = value;
            Write?.Invoke(value);
        }
    }
}
