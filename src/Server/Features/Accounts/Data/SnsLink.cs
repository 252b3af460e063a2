namespace Yorunami.Server;

/// <summary>
/// An SNS account that is linked to a player. Whoever knows the id of that account can log in with it, so only a digest of the
/// id is stored.
/// </summary>
internal sealed record SnsLink(int Type, string Digest)
{
    private const int Facebook = 1, Twitter = 2;

    public static SnsLink Read(Call call, string idKey)
    {
        var type = call.Int("snsType");
        var id = call.Text(idKey, Account.MaxTokenLength);
        Refusal.Unless(type is Facebook or Twitter && id != "", ApiInfoCode.CODE_026);
        return To(type, id);
    }

    public static SnsLink To(int type, string id) => new(type, Secrecy.Digest($"{type} {id}"));
}
