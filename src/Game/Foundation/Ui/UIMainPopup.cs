using GameLib.Wire;

namespace GameLib.Foundation;

/// <summary>
/// The one message box. A new message takes the place of the present one. The player's answer runs the callbacks; a
/// question stays until its callback closes it or asks the next one, and one that had to give way before it was answered
/// is asked again. It opens while the game stands still, too.
/// </summary>
public sealed class UIMainPopup : SharedWindow
{
    /// <summary>
    /// Returns whether the player can't pay a price. If so, it has shown where to get more, and the question whether to buy is left out.
    /// <c>Wiring</c> sets it.
    /// </summary>
    public static Func<EPresentType, int, bool> isTooDear { get; set; } = static (_, _) => false;

    private PopupPanel mainPannel = null!;

    /// <summary>Runs once the present message has gone. Questions have callbacks for each answer instead.</summary>
    private Action? confirmed;

    /// <summary>The callbacks of messages that were replaced before they were answered.</summary>
    private Action? replaced;

    /// <summary>Questions that had to give way before they were answered. The last of them is asked again first.</summary>
    private readonly Stack<Action> unanswered = [];

    /// <summary>Asks the present question once more.</summary>
    private Action? ask;

    /// <summary>The answers: two buttons and the back key.</summary>
    private Action? yes, no, back;
    private bool isAsking;

    public Button btnSingleOk => mainPannel.btnSingleOk;

    public Button btnDoubleOk => mainPannel.btnDoubleOk;

    public Button btnDoubleUseDenOk => mainPannel.btnDoubleUseDenOk;

    public Button btnDoubleCancel => mainPannel.btnDoubleCancel;

    /// <summary>Whether the player can answer; false while the box animates.</summary>
    public bool IsOpen => mainPannel.Frame.IsOpen;

    public string text => mainPannel.Text;

    public bool isLauncherScene => CommonModulesInstance.instance.sceneType == ESCENE_TYPE.LAUNCHER;

    /// <summary>A message. The callback runs when the player has read it.</summary>
    public void SetPopup(string pText, Action? _callback = null) => Tell(_callback, () => mainPannel.ShowMessage(pText));

    /// <summary>A message with something below it.</summary>
    public void SetPopup<T>(string _text, Action? _callback, Action<T> _fill) where T : UiPart, new() =>
        Tell(_callback, () => mainPannel.ShowMessage(_text, _fill));

    public void SetPopup(string _text, Action? _yes_callback, Action? _no_callback) =>
        Ask(_yes_callback, _no_callback, () => mainPannel.ShowMessage(_text));

    /// <summary>A question with something below it that matters for the answer.</summary>
    public void SetPopup<T>(string _text, Action? _yes_callback, Action? _no_callback, Action<T> _fill) where T : UiPart, new() =>
        Ask(_yes_callback, _no_callback, () => mainPannel.ShowMessage(_text, _fill));

    /// <summary>A question whose yes costs den, and shows the price.</summary>
    public void SetUseDenPopup(string _text, Action? _yes_callback, Action? _no_callback, string _use_den, bool _is_too_dear = false) =>
        AskForPrice(_text, _yes_callback, _no_callback, EPresentType.DEN, _use_den, _is_too_dear);

    /// <summary>A question whose yes costs something, and shows the price.</summary>
    public void SetPopup(string _text, Action? _yes_callback, Action? _no_callback, SObtain _cost, bool _is_too_dear = false) =>
        AskForPrice(_text, _yes_callback, _no_callback, _cost.Kind, "{0:#,##0}".With(_cost.giftValue), _is_too_dear);

    /// <summary>Asks the player to choose between two actions, each named on its button. Without an action of its own, the back key chooses neither.</summary>
    public void SetChoice(string _text, (string Name, Action? Go) _left, (string Name, Action? Go) _right, Action? _back = null) =>
        Ask(Closing(_right.Go), Closing(_left.Go), _back, () => mainPannel.ShowMessage(_text), () => mainPannel.ShowTwoButtons(_left.Name, _right.Name));

    public void SetMasterTokenPopup(EMasterTokenState _type, Action? _callback) =>
        Tell(_callback, () => mainPannel.ShowMasterToken(_type), isAtOnce: true);

    public void SetScrollPopup(string _text, Action? _callback, string _title = "") =>
        Tell(_callback, () => mainPannel.ShowLongText(_text, _title), isAtOnce: true);

    public void SetPopupInAppBuy(
        EPresentType _product_type, int _product_count, EPresentType _currency, int _price, Action? _yes_callback, bool _is_auto_close)
    {
        var product = EnumHelper.GetPresentNameAndCount(_product_type, _product_count);
        if (!isTooDear(_currency, _price)) AskToBuy(product, _currency, _price, _is_auto_close ? Closing(_yes_callback) : _yes_callback, CloseWindow);
    }

    public void SetPopupInAppBuy(string _product_name, EPresentType _currency, int _price, Action? _yes_callback, Action? _no_callback)
    {
        if (isTooDear(_currency, _price)) _no_callback?.Invoke();
        else AskToBuy(_product_name, _currency, _price, Closing(_yes_callback), Closing(_no_callback));
    }

    public void CloseWindow() => Close(Leave);

    /// <summary>Closes the box and then runs the callback, in place of the message's own.</summary>
    public void CloseWindow(Action? pCallback)
    {
        confirmed = pCallback;
        CloseWindow();
    }

    /// <summary>Forgets whatever was asked. No callback runs.</summary>
    public override void ForceExit()
    {
        mainPannel.Object.CancelTweens();
        Forget();
        Object.IsShown = false;
    }

    /// <summary>Calls a question off, since nobody waits for its answer any more. A message stays until it is read.</summary>
    public override void SceneLeft()
    {
        unanswered.Clear();
        if (isAsking) ForceExit();
    }

    public void BtnInnteractableEnable(bool _is_enable) => mainPannel.Group().IsInteractable = _is_enable;

    /// <summary>Answers a question: 1 is yes and 2 is no.</summary>
    public void SetChoiseValue(int pValue)
    {
        if (!isAsking || pValue == 0) return;
        isAsking = false;
        if (pValue is not (1 or 2)) return;
        // Without a callback the answer only closes the window.
        ((pValue == 1 ? yes : no) ?? CloseWindow)();
    }

    protected override void Build()
    {
        this.AddBlocker();
        mainPannel = this.AddPart(new PopupPanel());
        btnSingleOk.OnTap(CloseWindow);
        btnDoubleOk.OnTap(() => Answer(1));
        btnDoubleUseDenOk.OnTap(() => Answer(1));
        btnDoubleCancel.OnTap(() => Answer(2));
    }

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    private void Tell(Action? callback, Action fill, bool isAtOnce = false) => Replace(callback, isAtOnce, () =>
    {
        fill();
        mainPannel.ShowOneButton();
    });

    private void Ask(Action? onYes, Action? onNo, Action fill) => Ask(onYes, onNo, onNo, fill, () => mainPannel.ShowTwoButtons());

    private void Ask(Action? onYes, Action? onNo, Action? onBack, Action fill, Action showButtons)
    {
        Replace(null, false, () =>
        {
            fill();
            showButtons();
        });
        ask = () => Ask(onYes, onNo, onBack, fill, showButtons);
        yes = onYes;
        no = onNo;
        back = onBack;
        isAsking = true;
    }

    private void AskForPrice(string text, Action? onYes, Action? onNo, EPresentType currency, string price, bool isTooDear) =>
        Ask(onYes, onNo, onNo, () => mainPannel.ShowMessage(text), () => mainPannel.ShowPriceButton(currency, price, isTooDear));

    private void AskToBuy(string product, EPresentType currency, int price, Action? onYes, Action? onNo) =>
        Ask(onYes, onNo, () => mainPannel.ShowPurchase(product, currency, price));

    private Action Closing(Action? then) => () =>
    {
        CloseWindow();
        then?.Invoke();
    };

    private void Replace(Action? callback, bool isAtOnce, Action build)
    {
        // The new message may come from anywhere, such as a lost connection, while the code that asked still waits for its answer.
        if (isAsking) unanswered.Push(ask!);
        replaced += confirmed;
        (confirmed, isAsking) = (callback, false);
        if (Object.IsShown && !isAtOnce) Close(Reopen);
        else Reopen();

        void Reopen()
        {
            build();
            Open();
        }
    }

    private void Open()
    {
        Object.IsShown = true;
        EscapeManager.PushEscape(Object.Id, Back, UiLayer.popup);
        mainPannel.Frame.SpringOpen();
        RunReplaced();
    }

    private void Close(Action then)
    {
        EscapeManager.RemoveEscape(Object.Id);
        // If the box is closing already, the new callback replaces the last one. Either of them also runs the callbacks of earlier messages.
        mainPannel.Object.CancelTweens();
        mainPannel.Frame.SpringClosed(then);
    }

    /// <summary>Hides the box before the callbacks run, so that they may open it again.</summary>
    private void Leave()
    {
        var then = confirmed;
        (confirmed, isAsking) = (null, false);
        Object.IsShown = false;
        RunReplaced();
        then?.Invoke();
        if (!Object.IsShown && unanswered.TryPop(out var question)) question();
    }

    private void RunReplaced()
    {
        var late = replaced;
        replaced = null;
        late?.Invoke();
    }

    private void Answer(int value)
    {
        BtnInnteractableEnable(false);
        SetChoiseValue(value);
    }

    private void Back()
    {
        if (confirmed != null)
        {
            mainPannel.Object.CancelTweens();
            Leave();
            return;
        }
        CloseWindow();
        no = back;
        SetChoiseValue(2);
    }

    private void Forget()
    {
        unanswered.Clear();
        confirmed = null;
        replaced = null;
        ask = null;
        yes = null;
        no = null;
        back = null;
        isAsking = false;
    }
}
