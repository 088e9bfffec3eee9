/*
 * Fills a window with two columns of controls, then lists steps that click or type into them and
 * check the resulting state. Compose builds the whole window first, and the steps reach the
 * controls through captured locals. Later steps lean on earlier ones: the list must be open before
 * a choice is clicked, and the field focused before text is typed.
 */
namespace GameLib.Gallery.Scenes;

public sealed class ControlsScene : UiScene
{
    protected override void Compose()
    {
        var window = Canvas.AddImage("panel_window").Size(1100, 620);
        window.AddLabel("설정", Title).Along(Edge.Top, 90);
        var clicks = 0;
        var close = window.AddButton("button_close").At(Anchor.TopRight, 10, 10).OnClick(() => clicks++);

        // The first and third margins swap between the columns, which leaves each 550 - 80 = 470
        // wide, enough for rows of 420.
        var left = window.AddColumn(22, Anchor.TopLeft).Fill(new Rect(0, 0, 0.5f, 1), new Margins(60, 100, 20, 50));
        left.AddLabel("배경 음악", Body);
        var music = left.AddSlider(0.3f);
        left.AddLabel("효과음", Body);
        left.AddSlider(0.8f);
        var notices = left.AddCheckbox("알림 받기", Body);
        left.AddCheckbox("데이터 절약", Body).IsOn = true;
        var light = left.AddToggle();
        var sort = left.AddDropdown("최신순", "이름순", "등급 높은 순", "등급 낮은 순");

        var right = window.AddColumn(22, Anchor.TopLeft).Fill(new Rect(0.5f, 0, 0.5f, 1), new Margins(20, 100, 60, 50));
        var tabs = right.AddRow(0).Size(420, 56);
        var group = new ToggleGroup();
        foreach (var language in new[] { "한국어", "日本語", "中文" })
            tabs.AddToggle("tab", language).Size(140, 56).Group = group;
        // Selected once all three tabs have joined, so that the step which clicks the second tab
        // makes a real change.
        group.Select(0);
        var name = right.AddTextField("별명을 입력하세요").Size(420, 56);
        name.Limit = 12;
        right.AddTextField("비밀번호").Size(420, 56).IsPassword = true;
        var buttons = right.AddRow(16).Size(420, 64);
        buttons.AddButton("button_secondary", "취소").Size(200, 64);
        var save = buttons.AddButton("button_primary", "저장").Size(200, 64);
        var more = right.AddRow(16).Size(420, 64);
        more.AddButton("button_green", "아주 길어서 줄어드는 글").Size(200, 64);
        more.AddButton("button_buy", "1,200").Size(200, 64).IsInteractable = false;

        Step("a slider jumps to the finger", () => Click(music, 0.8f), () => music.Value > 0.7f);
        Step("a box is ticked by its text", () => Switch(notices, 0.8f), () => notices.IsOn);
        Step("a switch", () => Switch(light), () => light.IsOn);
        Step("a list of choices opens", () => Click(sort), () => sort.IsOpen);
        // A height of 2.3 lies beyond the box itself, where the opened list is.
        Step("and closes with another choice", () => Click(sort, 0.5f, 2.3f), () => !sort.IsOpen && sort.Index > 0);
        Step("a tab", () => Click(tabs.Object.Children[1].Get<Toggle>()!), () => group.Current == tabs.Object.Children[1].Get<Toggle>());
        Step("a field gets the focus", () =>
        {
            // Emptied first, because the next step expects exactly the typed text.
            name.Text = "";
            Click(name);
        }, () => name.IsFocused);
        Step("and text", () => Type("춤추는 별이"), () => name.Text == "춤추는 별이");
        Step("a button is disabled", () => save.IsInteractable = false);
        Step("and another clicked", () => Click(close), () => clicks > 0);

        void Switch(Toggle toggle, float x = 0.5f)
        {
            // Starting from off, one click has to end in on, whatever the state was before.
            toggle.IsOn = false;
            Click(toggle, x);
        }
    }
}
