namespace Yorunami.Server;

/// <summary>The handlers of one feature's requests; <see cref="Features"/> lists them all.</summary>
internal interface IFeature
{
    void AddRoutes(Routes routes);
}
