namespace Yorunami.Server;

/// <summary>An SNS account. Its id alone logs in, so it is stored like a code.</summary>
internal sealed record SnsLink(int Type, string Digest)
{
    /// <param name="idKey">The parameter that holds the SNS id.</param>
    public static SnsLink Read(Call call, string idKey)
    {
        var type = call.Int("snsType");
        var id = call.Text(idKey, Account.MaxTokenLength);
        Refusal.Unless(type is 1 or 2 && id != "", ApiInfoCode.CODE_026);
        return To(type, id);
    }

    public static SnsLink To(int type, string id) => new(type, Secrecy.Digest($"{type} {id}"));
}
