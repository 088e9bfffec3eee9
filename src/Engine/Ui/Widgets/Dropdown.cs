using System.Numerics;
using R3;

namespace GameLib.Engine;

/// <summary>Shows one of several choices, and all of them in a list above everything else when pressed.</summary>
public sealed class Dropdown : UiPart
{
    private const float RowHeight = 48;

    private const int MostRows = 6;

    private const float Padding = 8;

    private readonly ReactiveProperty<int> index = new();
    private SceneObject? list;
    private Action? chosen;

    public required Button Face { get; init; }

    public IReadOnlyList<string> Choices
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = [];

    public int Index
    {
        get => index.Value;
        set
        {
            index.Value = value;
            Refresh();
        }
    }

    /// <summary>Whether the choices are shown. <c>World.Find</c> returns a dropdown only while it is open, so that the back key can close it.</summary>
    public bool IsOpen => list.Live() != null;

    /// <summary>The present choice at once, then every change.</summary>
    public Observable<int> Indexes => index;

    public Dropdown OnChange(Action<int> action)
    {
        index.Skip(1).Subscribe(action);
        return this;
    }

    /// <summary>Adds an action for when the player makes another choice. Changes by code don't call it.</summary>
    public Dropdown OnChoose(Action action)
    {
        chosen += action;
        return this;
    }

    public void Close()
    {
        World.Single<Display>().Resized -= Close;
        World.Unregister(this);
        list.Live()?.Destroy();
        list = null;
    }

    protected override void Build()
    {
        Own(index);
        Face.OnClick(Open);
        Refresh();
    }

    protected override void OnHide() => Close();

    private void Open()
    {
        if (IsOpen || Object.GetAbove<Canvas>() is not { } canvas) return;
        var cover = canvas.AddTouchArea().Fill().Named("Choices");
        // A double click opens the list, and doesn't close it again.
        var openedAt = World.Clock.RealTime;
        cover.Presses.Where(_ => World.Clock.RealTime - openedAt > UiInput.Surprise).Subscribe(this, static (_, self) => self.Close());
        list = cover.Object;
        // The list closes when the window's size changes, since the face is somewhere else then.
        World.Single<Display>().Resized += Close;
        World.Register(this);

        var height = Math.Min(MostRows, Choices.Count) * RowHeight + 2 * Padding;
        var panel = cover.AddImage("panel_card").Size(Box.Width, height);
        panel.AddTouchArea().Fill();
        var rows = panel.AddList(RowHeight, parent => parent.AddPart(new Row(this)), static (row, choice) => row.Show(choice)).Fill(Padding);
        rows.Count = Choices.Count;
        Place(panel.Box, canvas.Box);
        rows.ScrollTo(Index);
    }

    /// <summary>Below the face, or above it where there is no room.</summary>
    private void Place(UiBox panel, UiBox canvas)
    {
        var face = Box.Area;
        var low = Vector3.Transform(new Vector3(face.Center.X, face.Y, 0), Object.ToWorld);
        var high = Vector3.Transform(new Vector3(face.Center.X, face.Top, 0), Object.ToWorld);
        var below = canvas.Object.ToLocal(low).Y - panel.Height / 2;
        var above = canvas.Object.ToLocal(high).Y + panel.Height / 2;
        var isRoomBelow = below - panel.Height / 2 >= canvas.Area.Y;
        panel.Offset = new Vector2(canvas.Object.ToLocal(low).X, isRoomBelow ? below : above);
    }

    private void Choose(int choice)
    {
        Close();
        if (choice == Index) return;
        Index = choice;
        chosen?.Invoke();
    }

    private void Refresh() => Face?.Text = Index >= 0 && Index < Choices.Count ? Choices[Index] : "";

    private sealed class Row(Dropdown owner) : UiPart
    {
        private Image mark = null!;
        private Label label = null!;
        private int choice;

        public void Show(int shown)
        {
            choice = shown;
            label.Text = owner.Choices[choice];
            mark.Opacity(choice == owner.Index ? 0.5f : 0);
        }

        protected override void Build()
        {
            mark = this.AddFill(World.Single<Skin>().Selection).Fill();
            label = this.AddLabel("", World.Single<Skin>().Text, Anchor.Left).Fill(Margins.Of(14, 2));
            Object.Add(new Button { Image = mark }).OnClick(() => owner.Choose(choice));
        }
    }
}
