using R3;

namespace GameLib.Engine;

/// <summary>A button that stays on or off. In a group, switching one on switches the others off.</summary>
public sealed class Toggle : Button
{
    private readonly ReactiveProperty<bool> state = new();

    /// <summary>Shown while it is on.</summary>
    public SceneObject? OnMark
    {
        get;
        set
        {
            field = value;
            RefreshMarks();
        }
    }

    /// <summary>Shown while it is off.</summary>
    public SceneObject? OffMark
    {
        get;
        set
        {
            field = value;
            RefreshMarks();
        }
    }

    public ToggleGroup? Group
    {
        get;
        set
        {
            field?.Members.Remove(this);
            field = value;
            value?.Members.Add(this);
            if (IsOn) value?.SwitchedOn(this);
        }
    }

    public bool IsOn
    {
        get => state.Value;
        set
        {
            if (value == state.Value) return;
            state.Value = value;
            RefreshMarks();
            if (value) Group?.SwitchedOn(this);
        }
    }

    /// <summary>Runs on every change, whoever makes it.</summary>
    public Toggle OnChange(Action<bool> action)
    {
        state.Skip(1).Subscribe(action);
        return this;
    }

    protected override void Clicked()
    {
        if (!IsOn || Group == null) IsOn = !IsOn;
    }

    protected override void Build()
    {
        base.Build();
        Own(state);
    }

    protected override void OnDestroy() => Group = null;

    private void RefreshMarks()
    {
        OnMark?.IsShown = IsOn;
        OffMark?.IsShown = !IsOn;
    }
}
