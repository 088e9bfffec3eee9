/*
 * Fills a shop card with a package and starts its purchase. SetPackageItem expects a card that
 * Init has just cleared, since it mostly shows parts and relies on the rest being hidden. It keeps
 * the package's row in inAppInfo_, which PeriodOf, ShowSoldOut and BuyPackage read later. The
 * product's state then decides between the buy button, the running benefit of a daily package and
 * the sold-out look.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>The cards of packages, with a look for each kind.</summary>
public partial class ItemMarket
{
    /// <summary>
    /// Buyable and NotNow are values of state, Never is one of nextTs and Special one of dpType, so
    /// the two that equal 1 don't clash.
    /// </summary>
    private const int Buyable = 1, NotNow = 0, Never = -1, Special = 1;

    private SInAppInfo inAppInfo_;

    public void SetPackageItem(SInAppProduct product)
    {
        isPackage_ = true;
        inAppInfo_ = InAppDataTable.GetInAppInfo(product.pid);
        card.Picture = World.Single<Skin>().Picture(inAppInfo_.cond1 switch
        {
            PackageKind.Daily => "panel_offer_daily",
            PackageKind.Relay => "panel_offer_relay",
            _ => inAppInfo_.dpType == Special ? "panel_offer_special" : "panel_card",
        });
        txtItemName.Set(InAppDataTable.GetInAppName(product.pid), false);
        imgInAppProduct.Shown(true).Picture = ResourcesLoader.GetPackageIcon(product.pid);
        var period = PeriodOf(product);
        contents.Shown(true).Set(product.pid);
        txtInAppPeriod.Shown(period.Length > 0).Text = period;
        switch (product.state)
        {
            case Buyable:
                btnBuy.Shown(true);
                btnBuy.Set((EPresentType)inAppInfo_.priceType, inAppInfo_.priceValue);
                break;
            // Must stand before the general NotNow case, which would otherwise show a daily
            // package as sold out.
            case NotNow when inAppInfo_.cond1 == PackageKind.Daily:
                applyBenefit.Shown(true);
                txtBenefitRemainTime.CountDownTo(product.nextTs, null, static left => TimeLeft.Rounded(left) is ("DAY", var days)
                    ? Say("SYS_TEXT_PACKAGE_DAILY_PACK_REMAIN_TIME", days)
                    : TimeLeft.InWords(left));
                break;
            case NotNow:
                ShowSoldOut(product.nextTs);
                break;
        }
    }

    private void ShowSoldOut(long next)
    {
        soldOut.Shown(true);
        // SetPackageItem has already shown the contents, so they are hidden again here.
        contents.Hidden();
        if (inAppInfo_.cond1 == PackageKind.Counted)
        {
            // This package never comes back, so its picture takes up the whole card.
            imgInAppProduct.At(0, -24).Size(190, 140);
            txtSoldOut.At(0, -20);
            return;
        }
        imgInAppProduct.At(0, -2);
        txtSoldOut.At(0, -2);
        if (next != Never) txtRebuyTimer.CountDownTo(next, null, TimeToBuy);
        buyAgain.Shown(next != Never);
        buyComplete.Shown(next == Never);
    }

    private static string Say(string key, long number) => LanguageDataTable.GetSystemLanguage(key).With(number);

    /// <summary>
    /// The unit becomes part of the text's key: ("DAY", 3) looks up SYS_TEXT_DAY_AFTER_BUY_POSSIBLE
    /// and puts 3 into it. Each unit that Rounded returns therefore needs its own text.
    /// </summary>
    private static string TimeToBuy(TimeSpan left)
    {
        var (unit, count) = TimeLeft.Rounded(left);
        return Say($"SYS_TEXT_{unit}_AFTER_BUY_POSSIBLE", count);
    }

    /// <summary>
    /// The order of the arguments differs: the daily text takes the limit before the count, the
    /// counted one the count first. An empty result hides the label.
    /// </summary>
    private string PeriodOf(SInAppProduct product) => inAppInfo_.cond1 switch
    {
        PackageKind.Daily => product.state == NotNow ? "" : LanguageDataTable.GetSystemLanguage("SYS_TEXT_PACKAGE_DAY_REPEAT").With(inAppInfo_.cond2, product.pCnt, 1),
        PackageKind.Counted => LanguageDataTable.GetSystemLanguage("SYS_TEXT_PACKAGE_COUNT_LIMIT").With(product.pCnt, inAppInfo_.cond2),
        _ => InAppDataTable.GetRemainTime(product.pid, product.pCnt),
    };

    private void BuyPackage()
    {
        // Copied because the card may show another package by the time the purchase is answered.
        var id = inAppInfo_.packageId;
        CommonUIInstance.instance.inApp.Set(inAppInfo_, obtains => ContentInfo.Instance.inApp.InAppProductBuySuccess(id, obtains));
    }
}
