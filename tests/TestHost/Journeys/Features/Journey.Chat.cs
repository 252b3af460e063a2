using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

// Somebody to talk to, in a city without townspeople.
public sealed partial class Journey
{
    /// <summary>The lines that the chat window shows. Where a line fills several rows, they are joined by "/".</summary>
    public List<string> ChatLines =>
        ChatControl.instance!.chatDisplay.lableList.ConvertAll(line => string.Join('/', line.Rows.Select(row => row.Trim())));

    /// <summary>
    /// Returns the id of the player with this name, who has no client. Registers them first if there is none yet.
    /// </summary>
    public int Bystander(string name)
    {
        var known = Server.Do(() => Server.Get<Cards>().FindByName(name));
        return known?.Id ?? Server.Prepare(Prepared.MidGame, name: name).PlayerId;
    }

    public int BefriendBystander(string name)
    {
        var id = Bystander(name);
        Server.Do(() => Server.Get<Friendships>().Befriend(Account.PlayerId, id));
        return id;
    }

    /// <summary>Lets the player hear a line in their chat room, without the server's limits on what may be said.</summary>
    public void HearInRoom(string speaker, string text, GainNotice? gain = null)
    {
        WaitUntil(() => DataManage.GetInstance().chatData.roomID > 0);
        var id = Bystander(speaker);
        var room = ChatChannel.Room(DataManage.GetInstance().chatData.roomID);
        Server.Do(() =>
        {
            var line = new ChatLine(Server.Get<Cards>().Get(id), room, text) { Gain = gain };
            Server.Get<Pushes>().Send(Account.PlayerId, ChatForms.InRoom(line));
        });
        Host.StepFrames(3);
    }

    public void HearPrivately(string friend, string text)
    {
        var id = BefriendBystander(friend);
        Server.Do(() => Server.Get<Chat>().SayPrivately(id, Account.PlayerId, text));
        Host.StepFrames(3);
    }

    public void OpenChat()
    {
        Tap("ChatBtn");
        WaitForControl("sendBtn");
    }

    /// <summary>Types a line into the open chat window, and presses Enter.</summary>
    public void SayInChat(string text)
    {
        Type("chatInputText", text);
        Press(Key.Enter);
    }

    public void ChooseRoom(int room)
    {
        Tap("btnChannel/field");
        Tap($"={room}チャンネル");
    }
}
