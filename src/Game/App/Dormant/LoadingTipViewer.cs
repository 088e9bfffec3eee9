using GameLib.Foundation;

namespace GameLib.App;

/// <summary>A tool for authors: leafs through all tips with the keys 1 and 2 of the number pad.</summary>
public sealed class LoadingTipViewer : UiPart, IUpdated
{
    private LoadingView view = null!;
    private int temp;

    public void Update()
    {
        if (World.Input.WasPressed(Key.NumPad1)) Show(temp--);
        if (World.Input.WasPressed(Key.NumPad2)) Show(temp++);
    }

    protected override void Build() => view = this.AddPart(new LoadingView()).Fill();

    private void Show(int index)
    {
        var last = LoadingDataTable.TipCount - 1;
        if (last < 0) return;
        temp = Math.Clamp(temp, 0, last);
        var tip = LoadingDataTable.GetLoadingTip(Math.Clamp(index, 0, last));
        view.ShowTip(World.Single<LoadingPictures>().Find(tip.imgName), tip);
    }
}
