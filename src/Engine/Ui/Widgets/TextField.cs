using System.Numerics;
using R3;

namespace GameLib.Engine;

/// <summary>
/// A line that the player types into, also through the system's input method: what that is still composing shows at
/// the caret, underlined, and becomes text when it is done.
/// </summary>
public sealed class TextField : UiPart, IPressed, IDragged, IUpdated
{
    private const char PasswordDot = '•';

    private const double BlinkSeconds = 0.5;

    private readonly TextEdit edit = new();
    private KeyRepeat repeat;
    private Subject<string>? submits, ends, changes;
    private double blinkStart;
    private int focusFrame, typedFrame;
    private string composition = "";

    /// <summary>Holds text, caret and marks, and scrolls when the text is longer than the field.</summary>
    public required UiBox Line { get; init; }

    public required Label Label { get; init; }

    /// <summary>Shown while the field is empty.</summary>
    public Label? Hint { get; init; }

    /// <summary>Shown while the player types here.</summary>
    public SceneObject? FocusMark { get; init; }

    public required UiBox Caret { get; init; }

    public required UiBox Selection { get; init; }

    /// <summary>Lies under what the input method is composing.</summary>
    public required UiBox Underline { get; init; }

    public bool IsPassword
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>The most characters; 0 for any number.</summary>
    public int Limit
    {
        get => edit.Limit;
        set => edit.Limit = value;
    }

    /// <summary>Which characters may be typed; null for all.</summary>
    public Func<char, bool>? Accepts
    {
        get => edit.Accepts;
        set => edit.Accepts = value;
    }

    public bool IsInteractable { get; set; } = true;

    /// <summary>Whether the field keeps the focus when the player clicks beside it, as the only field of a screen should.</summary>
    public bool KeepsFocus { get; set; }

    public string Text
    {
        get => edit.Text;
        set
        {
            if (edit.Text == value) return;
            edit.Set(value);
            Refresh();
        }
    }

    public string Selected => edit.Selected;

    public bool IsFocused => World.Single<UiInput>().Focus == this;

    /// <summary>The text each time the player presses Enter.</summary>
    public Observable<string> Submits => Stream(ref submits);

    /// <summary>The text each time the player leaves the field.</summary>
    public Observable<string> Ends => Stream(ref ends);

    /// <summary>The text as it can be read while the player types, with what the input method is still composing.</summary>
    public Observable<string> Changes => Stream(ref changes);

    public TextField OnSubmit(Action<string> action)
    {
        Submits.Subscribe(action);
        return this;
    }

    public TextField OnEnd(Action<string> action)
    {
        Ends.Subscribe(action);
        return this;
    }

    public void Focus() => World.Single<UiInput>().Focus = this;

    public void Unfocus()
    {
        if (IsFocused) World.Single<UiInput>().Focus = null;
    }

    void IPressed.Pressed(in Touch touch)
    {
        if (!IsInteractable) return;
        Focus();
        PutCaret(touch, false);
    }

    void IPressed.Released(in Touch touch, bool isClick) { }

    bool IDragged.TakesDrag(Vector2 way) => IsFocused && MathF.Abs(way.X) > MathF.Abs(way.Y);

    void IDragged.DragBegan(in Touch touch) => PutCaret(touch, true);

    void IDragged.Dragged(in Touch touch) => PutCaret(touch, true);

    void IDragged.DragEnded(in Touch touch) { }

    void IUpdated.Update()
    {
        // The key that moved the focus here was pressed in another field.
        if (!IsFocused || focusFrame == World.Clock.Frame) return;
        var before = (edit.Text, edit.Caret, edit.Mark, composition);
        Type();
        if (!IsFocused) return;
        composition = World.Input.Composition;
        if (!ReferenceEquals(before.Text, edit.Text) || before.Caret != edit.Caret || before.Mark != edit.Mark || before.composition != composition)
        {
            blinkStart = World.Clock.RealTime;
            Refresh();
            changes?.OnNext(edit.Text.Insert(edit.Caret, composition));
        }
        Caret.Object.IsShown = (int)((World.Clock.RealTime - blinkStart) / BlinkSeconds) % 2 == 0;
    }

    /// <summary>Takes over what the input method is still composing, before anything else happens to the text.</summary>
    internal void Complete()
    {
        TakeTyped();
        edit.Insert(World.Input.TakeComposition());
        composition = "";
        Refresh();
    }

    internal void FocusChanged()
    {
        if (!IsFocused) Complete();
        var display = World.Single<Display>();
        blinkStart = World.Clock.RealTime;
        focusFrame = World.Clock.Frame;
        if (!IsFocused) display.TypingArea = null;
        Refresh();
        if (!IsFocused) ends?.OnNext(Text);
    }

    protected override void Build() => Refresh();

    protected override void OnHide() => Unfocus();

    private void Type()
    {
        var input = World.Input;
        TakeTyped();
        if (input.Composition.Length > 0) return;
        if (input.WasPressed(Key.Enter)) submits?.OnNext(Text);
        // The key that removed the last of a composition was meant for the input method, and still is while it is held.
        if (composition.Length > 0 && input.Text.Count == 0 || !IsFocused)
        {
            repeat = default;
            return;
        }
        var isSelecting = input.IsHeld(Key.LeftShift) || input.IsHeld(Key.RightShift);
        if (repeat.Acts(World, Key.Backspace)) edit.Delete(-1);
        if (repeat.Acts(World, Key.Delete)) edit.Delete(1);
        if (repeat.Acts(World, Key.Left)) edit.Step(-1, isSelecting);
        if (repeat.Acts(World, Key.Right)) edit.Step(1, isSelecting);
        if (input.WasPressed(Key.Home)) edit.MoveTo(0, isSelecting);
        if (input.WasPressed(Key.End)) edit.MoveTo(Text.Length, isSelecting);
        if (input.IsHeld(Key.LeftControl) || input.IsHeld(Key.RightControl)) UseClipboard(input);
        if (input.WasPressed(Key.Tab)) FocusNext(isSelecting ? -1 : 1);
    }

    private void TakeTyped()
    {
        if (typedFrame == World.Clock.Frame) return;
        typedFrame = World.Clock.Frame;
        var input = World.Input;
        Span<char> typed = stackalloc char[Math.Min(input.Text.Count, 256)];
        for (var i = 0; i < typed.Length; i++) typed[i] = input.Text[i];
        edit.Insert(typed);
    }

    private void UseClipboard(Input input)
    {
        var clipboard = World.Single<Clipboard>();
        if (input.WasPressed(Key.A)) edit.SelectAll();
        if (input.WasPressed(Key.V)) edit.Insert(Syllables.Join(clipboard.Text.TrimEnd('\r', '\n').ReplaceLineEndings(" ")));
        if (!(input.WasPressed(Key.C) || input.WasPressed(Key.X)) || IsPassword || edit.Selected.Length == 0) return;
        clipboard.Text = edit.Selected;
        if (input.WasPressed(Key.X)) edit.Delete(1);
    }

    private void FocusNext(int way)
    {
        var fields = new List<TextField>();
        (Object.GetAbove<Canvas>()?.Object ?? Object).GetAllBelow(fields);
        fields.RemoveAll(f => f != this && !(f.IsRunning && f.IsInteractable && World.Single<UiInput>().CanReach(f)));
        var next = fields[(fields.IndexOf(this) + way + fields.Count) % fields.Count];
        // With a single field, all its text would be selected, and the next key would erase it.
        if (next == this) return;
        next.edit.SelectAll();
        next.Focus();
    }

    private void PutCaret(in Touch touch, bool isSelecting)
    {
        if (!IsInteractable) return;
        var corner = Label.Corner;
        var at = touch.In(Label.Box) - corner;
        edit.MoveTo(Label.Layout.IndexAt(at), isSelecting);
        blinkStart = World.Clock.RealTime;
        Refresh();
    }

    /// <summary>Shows the text, and moves it sideways until the caret is in view.</summary>
    private void Refresh()
    {
        if (Object == null) return;
        var isFocused = IsFocused;
        var text = IsPassword ? new string(PasswordDot, Text.Length) : Text;
        Label.Text = composition.Length > 0 ? text.Insert(edit.Caret, composition) : text;
        Hint?.Object.IsShown = Label.Text.Length == 0;
        FocusMark?.IsShown = isFocused;
        Caret.Object.IsShown = isFocused;
        Selection.Object.IsShown = isFocused && edit.Caret != edit.Mark;
        Underline.Object.IsShown = isFocused && composition.Length > 0;

        var room = Line.Parent?.Width ?? Box.Width;
        Line.Width = MathF.Max(room, PlaceAt(Label.Text.Length) + Caret.Width);
        var caret = edit.Caret + composition.Length;
        var caretAt = PlaceAt(caret);
        var shift = Math.Clamp(Line.Offset.X, -caretAt, MathF.Max(-caretAt, room - Caret.Width - caretAt));
        Line.Offset = Line.Offset with { X = Math.Clamp(shift, room - Line.Width, 0) };

        Caret.Offset = Caret.Offset with { X = caretAt };
        Cover(Selection, edit.SelectionStart, edit.SelectionEnd);
        Cover(Underline, edit.Caret, caret);
        if (isFocused) ReportTypingArea();
    }

    private void Cover(UiBox mark, int from, int to)
    {
        mark.Offset = mark.Offset with { X = PlaceAt(from) };
        mark.Width = PlaceAt(to) - PlaceAt(from);
    }

    private float PlaceAt(int index) => Label.Corner.X - Label.Box.Area.X + Label.Layout.CaretAt(index).X;

    /// <summary>Tells the input method where to show its candidates.</summary>
    private void ReportTypingArea()
    {
        if (Object.GetAbove<Canvas>() is not { } canvas) return;
        var corner = canvas.Camera.ToScreen(Caret.Object.Position);
        World.Single<Display>().TypingArea = new Rect(corner, new Vector2(1, Caret.Height) * canvas.PixelsPerUnit);
    }
}
