namespace GameLib;

/// <summary>Who answers the back key. The newest window does; the key itself is not read yet.</summary>
public sealed class EscapeManager : PersistentComponent<EscapeManager>
{
    private readonly List<SEscapeStack> escapeAction_ = [];

    public static void PushEscape(int _id, Action? _action)
    {
        if (!instance.escapeAction_.Exists(entry => entry.id == _id)) instance.escapeAction_.Add(new SEscapeStack(_id, _action));
    }

    public static void RemoveEscape(int _id) => instance.escapeAction_.RemoveAll(entry => entry.id == _id);

    public static void ClearEscape() => instance.escapeAction_.Clear();
}
