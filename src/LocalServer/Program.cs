using Microsoft.AspNetCore.Builder;

await WebApplication.CreateSlimBuilder(args).Build().RunAsync();
