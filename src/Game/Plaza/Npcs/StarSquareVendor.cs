using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;

namespace GameLib.Plaza;

public sealed class StarSquareVendor(StarSquareVendorUI shopUI) : StarSquareNpcSpot(EStarSquareNpcType.Vendor, "cart", ESOUND_BGM.StarSquareVendor)
{
    protected override bool IsOpenToTalk => Vendor.blueprintId != 0 && !Vendor.isSold;

    protected override int Price => Vendor.price;

    private static SVendor Vendor => ContentInfo.Instance.vendor;

    /// <summary>Shows the vendor during their visit.</summary>
    public void Set()
    {
        Disable();
        if (!Vendor.IsVendorAppear()) return;
        Vendor.SetVendorProductInfo(_ =>
        {
            // After a failure nobody knows what is on offer, so the vendor stays away.
            if (!IsAlive || !Vendor.IsVendorAppear()) return;
            Enable<VendorController>(NPCDataTable.GetStarSquareVendorNpcInfo());
            TimeLeftText.CountDownTo(Vendor.disappearTime, EndVisit, TimeLeft.AsClock);
        });
    }

    public void PlayAnimation() => Npc?.PlayAnimation();

    /// <summary>Removes the vendor.</summary>
    public void Leave() => Dismiss();

    /// <summary>
    /// Lets the vendor leave. If the player was still bargaining when the time was over, the next offer has come already, and the vendor
    /// stays with it.
    /// </summary>
    private void EndVisit()
    {
        if (Vendor.IsVendorAppear()) Set();
        else Leave();
    }

    protected override void Build() => AddWays("vendor_look", "vendor_leaves", 0, hasSparks: true);

    protected override string Speak() => VendorLines.Get(Vendor.blueprintId == 0 ? EVendorLine.NothingLeft : Vendor.isSold ? EVendorLine.BuyAfter : EVendorLine.BuyBefore);

    protected override void Talk() => shopUI.Set(this);
}
