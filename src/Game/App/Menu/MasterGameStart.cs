namespace GameLib;

/// <summary>Asks a master of all stages what to play.</summary>
public sealed class MasterGameStart : Dialog
{
    public void Show() => Open();

    protected override void Build()
    {
        var frame = AddFrame("menu_game_start", 620, 300).OnClose(Close);
        var buttons = frame.Content.AddRow(30, Anchor.Center).Fill();
        buttons.AddPrimary("menu_master_challenge").Size(250, 100).OnTap(() => Go(EMAIN_UI_TYPE.MASTER_CHALLENGE));
        buttons.AddSecondary("menu_basic_puzzle").Size(250, 100).OnTap(() => Go(EMAIN_UI_TYPE.GAME_START));
    }

    private void Go(EMAIN_UI_TYPE type) => Close(() => CanvasMain.instance!.SetUIActive(type));
}
