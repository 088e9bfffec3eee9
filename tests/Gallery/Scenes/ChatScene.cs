namespace GameLib.Gallery.Scenes;

public sealed class ChatScene : UiScene
{
    protected override void Compose()
    {
        var window = Canvas.AddImage("panel_window").Size(720, 640);
        window.AddLabel("대기실", Title).Along(Edge.Top, 90);
        var chat = window.AddImage("panel_well").Fill(new Margins(30, 90, 30, 110)).AddScrollView().Fill(6);
        chat.Content.AsColumn(10, padding: 14).Fit();
        chat.AddScrollBar();
        var field = window.AddTextField("메시지를 입력하세요").Along(Edge.Bottom, 60, new Margins(30, 0, 170, 32));
        var send = window.AddButton("button_confirm", "보내기").Size(130, 60).At(Anchor.BottomRight, -30, 32);
        send.OnClick(() => Say("나", field.Text));
        field.OnSubmit(text => Say("나", text));

        Say("별이", "안녕! 같이 한 판 할래?");
        Say("달이", "좋아요. 저번에 막힌 무대가 있는데 마지막 스피커를 깨지 못해서 계속 같은 자리에 있어요. 도와주세요!");
        Say("별이", "거긴 폭탄을 아껴 두면 쉬워.");

        Step("a message is typed", () =>
        {
            Click(field);
            field.Text = "";
        });
        Step("and sent", () =>
        {
            Type("지금 갈게요, 잠깐만 기다려 주세요! 친구도 한 명 데려갈게요.");
            World.Current.Input.ReportKey(Key.Enter, true);
            World.Current.Input.ReportKey(Key.Enter, false);
        }, () => chat.Content.Object.Children.Count > 3 && chat.Position < 0.01f);

        void Say(string who, string text)
        {
            var bubble = chat.Content.AddImage("panel_card").AsColumn(2, padding: new Margins(18, 10, 18, 12)).Fit(width: true);
            bubble.AddLabel(who, Small, Anchor.Left);
            bubble.AddLabel(text, Body, Anchor.Left).Fit(width: true, maxWidth: 480);
            field.Text = "";
            chat.Box.Relayout();
            chat.Position = 0;
        }
    }
}
