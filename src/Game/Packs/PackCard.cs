/*
 * Shows a drawn card and plays the animation that turns it over. Build makes the objects once,
 * under the names that the tracks of PackCardFilms use. Show fills them for a card, starts the
 * film for its grade, and adds delayed tweens for vouchers and set parts. FlyAside leaves the card
 * transparent and off to the left, and the next Show puts it back, so one object can serve many
 * draws.
 */
using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Wire;

namespace GameLib.Packs;

/// <summary>A card drawn from a pack, with the animation that turns it over.</summary>
public sealed class PackCard : UiPart
{
    private const float RayTurnTime = 26;

    /// <summary>How long the card takes to leave.</summary>
    private const float LeaveSeconds = 0.18f;

    /// <summary>How far to the left the card goes when it leaves.</summary>
    private const float LeaveWay = 1100;

    private Image front = null!, halo = null!, rays = null!, imgClass = null!, type = null!;
    private Particles burst = null!, dust = null!, sparkle = null!;
    private UIItemPanel itemPanel = null!;
    private Label txtItemName = null!, txtCount = null!;
    private UiBox newTack = null!, overlabTack = null!, collectionObtain = null!, partVoucher = null!;
    private AvatarWindow? wearer;
    private UiBox wearerPlace = null!;

    public TimelinePlayer timeline { get; private set; } = null!;

    /// <summary>Shows a card and plays its animation.</summary>
    public void Show(in SPackObtain card)
    {
        var seen = PackItem.Of(card);
        var light = PackGrade.LightOf(card.grade);
        // The shift of an unfinished FlyAside would otherwise go on moving the card after its
        // place is reset.
        Object.CancelTweens();
        this.At(0, 0);
        this.Group().Opacity = 1;
        // Only the picture names are clamped, so a grade out of range borrows the nearest art. The
        // light, the sparkle and the film are chosen by the grade as it came.
        front.Picture = Art($"pack_card_{Math.Clamp(card.grade, 0, PackGrade.Finest)}");
        imgClass.Picture = Art($"pack_class_{Math.Clamp(card.grade, 0, PackGrade.Finest)}");
        halo.Tint = light;
        // Over violet, golden rays turn grey.
        rays.Tint = card.grade == PackGrade.Finest ? Colour.Parse("#FF5FA8") : light;
        foreach (var sparks in (ReadOnlySpan<Particles>)[burst, dust, sparkle]) sparks.Object.GetOrAdd<DrawGroup>().Tint = Vector4.Lerp(light, Colour.White, 0.25f);
        sparkle.Object.IsShown = card.grade >= PackGrade.Fine;
        itemPanel.Set(seen.Kind, seen.Id, card.grade);
        itemPanel.ResetPanelSize(new Vector2(170));
        txtItemName.Text = seen.Name;
        // Only blueprints and garments show this mark. Other kinds get the jacket icon assigned as
        // well, but it stays hidden.
        type.Shown(seen.Kind is EPresentType.BLUE_PRINT or EPresentType.PARTS).Picture =
            UIIconHelper.instance.GetIcon(seen.Kind == EPresentType.BLUE_PRINT ? "design" : "slot_jacket");
        newTack.Shown(seen.IsNew);
        overlabTack.Shown(seen.IsDouble);
        // An earlier card may have left these two at full size. They start at nothing, and only
        // the branches below let them grow.
        partVoucher.Scale(0);
        collectionObtain.Scale(0);
        // The avatar appears only for a garment of the finest grade; 0 hides it for the rest.
        Dress(card.grade == PackGrade.Finest && seen.Kind == EPresentType.PARTS ? seen.Id : 0);
        // The player is shared by successive cards, so the film of the last one is stopped before
        // it is exchanged.
        timeline.Stop();
        timeline.Timeline = PackCardFilms.Of(card.grade);
        timeline.Play();

        // A duplicate shows its number of exchange vouchers, and a count of 0 leaves the counter
        // invisible. The delay of one second lets the front appear first: the finest card starts
        // to turn at 0.86 and shows its front half a turn of 0.26 later, at 0.99.
        if (seen is { IsDouble: true, Count: > 0 })
        {
            txtCount.Text = "x{0}".With(seen.Count);
            partVoucher.Object.ScaleTo(1, 0.35f).Delay(1).Ease(Ease.OutBack);
        }
        if (seen.IsOfEventPack)
        {
            // Waits for the front like the voucher counter does. The scale of 5 is set inside the
            // callback, since setting it earlier would show a huge ribbon during the wait. It then
            // shrinks into place while it fades in.
            Object.After(1, () =>
            {
                collectionObtain.Scale(5);
                collectionObtain.Object.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
                collectionObtain.Group().Opacity = 0;
                collectionObtain.Group().FadeTo(1, 0.3f).Ease(Ease.InQuad);
            });
        }
    }

    /// <summary>Moves the card away to the left, to make room for the next one.</summary>
    public void FlyAside(Action gone)
    {
        this.Group().FadeTo(0, LeaveSeconds).Ease(Ease.InQuad);
        // The shift lasts as long as the fade, so the card is at -1100 when gone is called, and it
        // stays there until the next Show.
        Object.Vary(0, -LeaveWay, LeaveSeconds, x => this.At(x, 0)).Ease(Ease.InQuad).OnEnd(gone);
    }

    /// <summary>Hides the card.</summary>
    public void Clear()
    {
        Object.CancelTweens();
        timeline.Stop();
        // Show doesn't make the object visible again, so that is up to the caller.
        Object.IsShown = false;
    }

    protected override void Build()
    {
        // The names Shade, Rays, Wearer, Card, Halo, Turn, Back, Front, Dust, Burst, Stamp and
        // Flash are also track names in PackCardFilms. Renaming an object here means renaming its
        // track there.
        AddCover("Shade", Colour.Parse("#05020F"));
        // The film moves and scales the box, while the picture inside it spins by itself, so the
        // two motions don't disturb each other.
        rays = this.AddBox("Rays").AddImage("rays_white").Untouchable().Size(1500, 1500);
        rays.Object.Spin(RayTurnTime);
        wearerPlace = this.AddBox("Wearer").Size(420, 600);
        var card = this.AddBox("Card").Size(300, 410);
        halo = card.AddBox("Halo").AddImage("glow").Untouchable().Size(620, 760);
        // The film squeezes the width of this box to zero and back to turn the card. Halo, stamp,
        // ribbon and counter hang on the card itself and keep their width.
        var turn = card.AddBox("Turn").Size(300, 410);
        turn.AddImage(Art("pack_card_back"), "Back").Untouchable();
        front = turn.AddImage(Art("pack_card_1"), "Front").Untouchable();
        itemPanel = front.AddPart(new UIItemPanel { initSize_ = new Vector2(170) }).At(0, 62);
        txtItemName = front.AddLabel("", Styles.Heading with { Size = 24 }).At(Anchor.Bottom, 0, 42).Size(220, 70);
        txtItemName.MinSize = 13;
        type = front.AddImage(null, "Type").Untouchable().At(Anchor.TopLeft, 27, -45).Size(36, 36);
        type.KeepsShape = true;
        sparkle = front.AddSparks(
            new ParticleRecipe
            {
                Kind = ParticleKind.Loop,
                Texture = "spark",
                Count = 9,
                Life = 1.2f,
                Speed = 20,
                Radius = 190,
                Size = 10,
                EndSize = 46,
                IsAdditive = true,
                IsLooping = true,
            },
            true);
        dust = Named(card.AddSparks(HudSparks.Collect with
        {
            Kind = ParticleKind.Ring,
            Texture = "soft",
            Count = 44,
            Life = 0.4f,
            Speed = 380,
            Radius = 150,
            Size = 110,
            EndSize = 20,
            Colour = new(1, 1, 1, 0.1f),
            EndColour = default,
        }), "Dust");
        burst = Named(card.AddSparks(HudSparks.Collect with
        {
            Count = 46,
            Life = 0.95f,
            Speed = 900,
            Drag = 0.85f,
            Radius = 120,
            Size = 58,
            EndSize = 6,
            Colour = Vector4.One,
            EndColour = new(1, 1, 1, 0),
        }), "Burst");
        imgClass = card.AddImage(Art("pack_class_1"), "Stamp").Untouchable().At(Anchor.TopRight, 26, 24).Size(100, 100);
        newTack = AddTag(front, "NEW", "#FF3F8E");
        overlabTack = AddTag(front, "pack_owned", "#6A5BC8");
        collectionObtain = card.AddImage("ribbon_pink").Untouchable().At(Anchor.Top, 0, 76).Size(210, 48).Box;
        collectionObtain.AddLabel("", Styles.Small.OnPlace()).Fill(new Margins(20, 0, 20, 10)).Say("pack_set_part");
        partVoucher = card.AddImage("panel_counter").Untouchable().At(Anchor.Right, 186, -40).Size(170, 56).Box;
        partVoucher.AddImage(UIIconHelper.instance.GetIcon(EPresentType.PARTS_EXCHANGE_VOUCHER, true), "Icon").Untouchable().At(Anchor.Left, 12, 0).Size(56, 56);
        txtCount = partVoucher.AddLabel("", Styles.Gold with { Size = 28 }).Fill(new Margins(66, 0, 14, 2));
        AddCover("Flash", Colour.White).Object.Add<GentleLight>();
        timeline = Object.Add(new TimelinePlayer());
        SoundManager.SetTimelineAudioTrack(timeline);

        static Particles Named(Particles particles, string name)
        {
            particles.Object.Name = name;
            return particles;
        }
    }

    private static Picture? Art(string name) => ResourcesLoader.Load<Picture>("img_support_pack", name, BundlePriority.Scene);

    /// <summary>
    /// Tags made here share one spot on the front, so NEW and pack_owned would overlap if a card
    /// were both new and a duplicate.
    /// </summary>
    private static UiBox AddTag(Image card, string text, string colour)
    {
        var tag = card.AddImage("hud_title").Untouchable().At(Anchor.TopLeft, -26, 20).Size(130, 50).Turn(-9).Tint(Colour.Parse(colour)).Box;
        var label = tag.AddLabel("", Styles.Heading with { Size = 22 }).Fill(new Margins(12, 2, 12, 6)).Say(text);
        (label.Wraps, label.MinSize) = (false, 12);
        return tag;
    }

    private UiBox AddCover(string name, Vector4 colour) => this.AddFill(colour).Size(4000, 4000).Untouchable().Named(name).Box;

    /// <summary>Shows the player's avatar in a garment of the highest grade, or hides it for 0.</summary>
    private void Dress(int part)
    {
        wearerPlace.Shown(part != 0);
        if (part == 0) return;
        // The avatar window is made for the first garment that needs it and then kept, so draws
        // without one never create it.
        wearer ??= wearerPlace.AddPart(new AvatarWindow()).Fill();
        wearer.Frame.SetAsync<SecretBoxController>(WardrobeManager.With(PlayerInfo.Instance.avatar.GetAvatarInfo(), part), "AVATAR");
        wearer.Frame.PlayOnceAnim("Open");
    }
}
