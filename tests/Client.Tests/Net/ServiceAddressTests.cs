/*
 * Gives the client a configuration with another base port and checks that both the resource
 * address and the main service's port follow it.
 */
using Yorunami.Protocol;

namespace Yorunami.Client.Tests;

public sealed class ServiceAddressTests : ClientTest
{
    [Fact]
    public void WhateverIsAskedNextGoesWhereTheServerHasMoved()
    {
        ServiceConfigUtil.mainServiceItem.port = 7;
        Host.Provide(ServiceConfiguration.BuiltIn.MovedTo(28000));

        Assert.StartsWith("http://127.0.0.1:28000/", ServiceConfigUtil.ResourcesUrlHead);
        Assert.InRange(ServiceConfigUtil.mainServiceItem.port, 28001, 28004);
    }
}
