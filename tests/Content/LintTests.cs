using Orvane.DevTools;

namespace Tests;

public sealed class LintTests
{
    [Fact]
    public void What_authors_and_translators_made_fits_together() => Assert.Empty(ContentLint.Run());
}
