/// <summary>
/// Passes as soon as the runner can load and run the tests.
/// </summary>
public sealed class SmokeTest { [Xunit.Fact] public void Runs() { } }
