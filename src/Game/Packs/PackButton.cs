using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Packs;

/// <summary>A button that opens packs. It says how many, and what that costs.</summary>
/// <param name="name">The name of the button's object.</param>
/// <param name="text">The button's text.</param>
public sealed class PackButton(string name, string text) : UiPart
{
    private PriceButton price = null!;
    private Label label = null!;
    private (EPresentType Pack, int Count) offer;

    public bool IsInteractable
    {
        get => price.Button.IsInteractable;
        set => price.Button.IsInteractable = value;
    }

    /// <summary>The button's text while packs are the gift of a lesson; null when the player pays.</summary>
    public string? Gift
    {
        get;
        set
        {
            field = value;
            if (value == null) label.Say(text);
            else label.Text = value;
            SetFor(offer.Pack, offer.Count);
        }
    }

    /// <summary>Shows what so many packs cost.</summary>
    public void SetFor(EPresentType pack, int count)
    {
        var (currency, cost) = PackPrices.Of(pack, count);
        price.Set(currency, Gift == null ? cost : 0);
        offer = (pack, count);
    }

    /// <inheritdoc cref="Button.Surprise"/>
    public float Surprise
    {
        set => price.Button.Surprise = value;
    }

    public PackButton OnTap(Action action)
    {
        price.OnTap(action);
        return this;
    }

    protected override void Build()
    {
        this.Size(250, 84);
        price = this.AddPart(new PriceButton()).Fill();
        price.Button.Named(name);
        var sign = price.Button.AddImage("hud_title").At(Anchor.Top, 0, 30).Size(190, 44);
        label = sign.AddLabel("", Styles.Heading with { Size = 22 }).Named("txtBuyText").Fill(new Margins(14, 0, 14, 5)).Say(text);
        (label.Wraps, label.MinSize) = (false, 12);
        GamePriceInfo.Renewed.Subscribe(_ =>
        {
            if (offer.Count > 0) SetFor(offer.Pack, offer.Count);
        }).AddTo(this);
    }
}
