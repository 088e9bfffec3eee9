namespace GameLib.Engine;

/// <summary>Toggles of which at most one is on, such as the tabs of a window.</summary>
public sealed class ToggleGroup
{
    internal List<Toggle> Members { get; } = [];

    public Toggle? Current => Members.Find(static t => t.IsOn);

    /// <summary>Switches on a member, by its place in the order in which they joined.</summary>
    public void Select(int index) => Members[index].IsOn = true;

    internal void SwitchedOn(Toggle toggle)
    {
        foreach (var other in Members.ToArray())
        {
            if (other != toggle)
                other.IsOn = false;
        }
    }
}
