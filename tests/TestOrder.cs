using Xunit.v3;

// Tests run as they stand in the sources. By itself the runner takes an order from the path of the checkout, and what
// passes in one folder may then fail in another: players who share a server get their numbers, and with them their luck,
// by who came first.
[assembly: TestMethodOrderer(typeof(UnorderedTestMethodOrderer))]
[assembly: TestCaseOrderer(typeof(UnorderedTestCaseOrderer))]
